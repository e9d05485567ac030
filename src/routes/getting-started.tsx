export { GettingStartedScreen as default } from "@/home-menus/getting-started/getting-started";
