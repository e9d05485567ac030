export { Staff as default } from "@/schedule-sites/staff/staff";
