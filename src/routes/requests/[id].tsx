export { RequestPage as default } from "@/work-intake/requests/request-page";
