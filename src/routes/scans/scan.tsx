export { ScanRoom as default } from "@/schedule-sites/scan-room/scan-room";
