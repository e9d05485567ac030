export { CallZovri as default } from "@/conversations/voice-call/call-zovri";
