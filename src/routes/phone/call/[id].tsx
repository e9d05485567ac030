export { CallDetails as default } from "@/conversations/phone/call-details/call-details";
