export { MenuPagesScreen as default } from "@/home-menus/menu-pages/menu-pages";
