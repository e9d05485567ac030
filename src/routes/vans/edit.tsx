export { EditVan as default } from "@/schedule-sites/vehicles/edit-vehicle";
