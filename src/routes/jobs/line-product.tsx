export { LineProduct as default } from "@/catalogue/line-product/line-product";
