export { PhoneTabs as default } from "@/conversations/phone/phone-tabs";
