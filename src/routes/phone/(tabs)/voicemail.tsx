export { VoicemailTab as default } from "@/conversations/phone/voicemail/voicemail-tab";
