export { Chats as default } from "@/conversations/chats/chats";
