export { NotFound as default } from "@/app-frame/shell/not-found";
