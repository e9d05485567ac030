export { QuickScans as default } from "@/schedule-sites/scan-list/quick-scans";
