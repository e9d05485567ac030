export { Processes as default } from "@/catalogue/processes/processes";
