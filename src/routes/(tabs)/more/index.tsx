export { More as default } from "@/home-menus/more/more";
