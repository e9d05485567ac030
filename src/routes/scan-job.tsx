export { ScanJob as default } from "@/production-floor/scan-job/scan-job";
