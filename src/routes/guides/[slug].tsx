export { Guide as default } from "@/home-menus/guides/guide";
