export { Search as default } from "@/home-menus/search/search";
