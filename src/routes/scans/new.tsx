export { PickScanPlace as default } from "@/schedule-sites/scan-place/pick-scan-place";
