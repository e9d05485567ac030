export { BottomBar as default } from "@/home-menus/bottom-bar/bottom-bar";
