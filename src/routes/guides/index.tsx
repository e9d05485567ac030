export { Guides as default } from "@/home-menus/guides/guides";
