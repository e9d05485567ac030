export { ScriptScreen as default } from "@/conversations/scripts/script-page/script-page";
