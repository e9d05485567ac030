export { ShareMyLocation as default } from "@/schedule-sites/share-location/share-my-location";
