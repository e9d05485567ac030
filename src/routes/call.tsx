export { CallScreen as default } from "@/conversations/ring/call-screen";
