export { ScriptDraftScreen as default } from "@/conversations/scripts/script-draft";
