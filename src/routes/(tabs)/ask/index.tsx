export { Assistant as default } from "@/conversations/assistant/assistant";
