export { FillIn as default } from "@/catalogue/fill-in/fill-in";
