export { EditVehicle as default } from "@/schedule-sites/vehicles/edit-vehicle";
