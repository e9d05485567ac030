export { Scripts as default } from "@/conversations/scripts/scripts-list/scripts";
