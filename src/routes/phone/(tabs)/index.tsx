export { CallTab as default } from "@/conversations/phone/call-tab/call-tab";
