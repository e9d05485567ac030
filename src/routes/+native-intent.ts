export { redirectSystemPath } from "@/app-frame/opening/outside-links";
