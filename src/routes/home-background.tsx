export { HomeBackground as default } from "@/home-menus/home/home-background/home-background";
