export { ScriptRunScreen as default } from "@/conversations/scripts/script-run/script-run";
