export { Calendar as default } from "@/schedule-sites/calendar/calendar";
