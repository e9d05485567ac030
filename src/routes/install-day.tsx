export { InstallDaySheet as default } from "@/schedule-sites/install-day/install-day-sheet";
