export { LinesProduct as default } from "@/catalogue/lines-product/lines-product";
