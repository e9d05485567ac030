export { RenameChat as default } from "@/conversations/chats/rename-chat";
