export { Space as default } from "@/schedule-sites/space/space";
