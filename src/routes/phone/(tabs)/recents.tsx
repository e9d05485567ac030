export { RecentsTab as default } from "@/conversations/phone/recents/recents-tab";
