export { LinePage as default } from "@/lines-and-steps/line-page/line-page";
