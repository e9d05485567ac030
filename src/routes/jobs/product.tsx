export { AddFromProduct as default } from "@/catalogue/add-product/add-from-product";
