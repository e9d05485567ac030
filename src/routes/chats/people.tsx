export { ChatPeople as default } from "@/conversations/chats/chat-people";
