export { PickVenue as default } from "@/schedule-sites/pick-venue/pick-venue";
