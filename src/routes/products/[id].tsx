export { ProductPage as default } from "@/catalogue/products/product-page";
