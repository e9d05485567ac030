export { MachinePage as default } from "@/production-floor/machines/machine-page";
