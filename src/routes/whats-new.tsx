export { WhatsNew as default } from "@/home-menus/whats-new/whats-new";
