export { Notifications as default } from "@/conversations/notifications/notifications";
