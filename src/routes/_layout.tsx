export { RootLayout as default } from "@/app-frame/shell/root-layout";
