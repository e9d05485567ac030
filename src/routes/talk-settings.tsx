export { TalkSettings as default } from "@/conversations/voice-call/talk-settings";
