export { HomeAdd as default } from "@/home-menus/home/home-add/home-add";
