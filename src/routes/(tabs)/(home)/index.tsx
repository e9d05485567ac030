export { Home as default } from "@/home-menus/home/launcher/launcher";
