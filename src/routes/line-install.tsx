export { LineInstallSheet as default } from "@/job-page/install-days/line-install-sheet";
