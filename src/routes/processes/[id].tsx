export { ProcessPage as default } from "@/catalogue/processes/process-page";
