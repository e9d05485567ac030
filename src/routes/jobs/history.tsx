export { JobHistory as default } from "@/job-page/history/job-history";
