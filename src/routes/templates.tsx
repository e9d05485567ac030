export { Templates as default } from "@/catalogue/templates/templates";
