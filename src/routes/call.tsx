export { RingScreen as default } from "@/conversations/ring/ring-screen";
