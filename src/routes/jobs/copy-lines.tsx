export { CopyLines as default } from "@/lines-and-steps/copy-lines/copy-lines";
