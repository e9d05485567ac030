export { ScanPage as default } from "@/schedule-sites/scan-page/scan-page";
