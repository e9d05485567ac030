export { MakeProduct as default } from "@/catalogue/make-product/make-product";
