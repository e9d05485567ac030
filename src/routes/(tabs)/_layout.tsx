export { TabsLayout as default } from "@/app-frame/shell/tabs-layout";
