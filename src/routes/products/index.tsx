export { Products as default } from "@/catalogue/products/products";
