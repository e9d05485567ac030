export { TeamChat as default } from "@/conversations/team-chat/team-chat";
