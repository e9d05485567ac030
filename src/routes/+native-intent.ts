export { redirectSystemPath } from "@/app-frame/outside-links";
