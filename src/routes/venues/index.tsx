export { Venues as default } from "@/schedule-sites/venues/venues";
