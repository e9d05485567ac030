export { Requests as default } from "@/work-intake/requests/requests";
