export { Vehicles as default } from "@/schedule-sites/vehicles/vehicles";
