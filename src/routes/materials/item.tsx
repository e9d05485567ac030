export { ItemEditor as default } from "@/catalogue/materials/item-editor";
