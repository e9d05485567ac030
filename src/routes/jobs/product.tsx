export { AddProduct as default } from "@/catalogue/add-product/add-product";
