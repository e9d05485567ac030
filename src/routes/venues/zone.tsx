export { ZonePage as default } from "@/schedule-sites/zone-page/zone-page";
