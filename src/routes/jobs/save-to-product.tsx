export { SaveToProduct as default } from "@/catalogue/save-to-product/save-to-product";
