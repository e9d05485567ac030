export { Materials as default } from "@/catalogue/materials/materials";
