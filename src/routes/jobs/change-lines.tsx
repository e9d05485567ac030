export { ChangeLines as default } from "@/lines-and-steps/change-lines/change-lines";
