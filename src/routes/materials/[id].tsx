export { MaterialPage as default } from "@/catalogue/materials/material-page";
