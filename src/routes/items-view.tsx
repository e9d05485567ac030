export { ItemsViewSettings as default } from "@/lines-and-steps/items-view/items-view-settings";
