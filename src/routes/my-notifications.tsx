export { MyNotifications as default } from "@/conversations/my-notifications/my-notifications";
