export { Room as default } from "@/conversations/team-chat/room/room";
