export { VenuePage as default } from "@/schedule-sites/venue-page/venue-page";
