export { ChatScreen as default } from "@/conversations/chats/chat/chat-screen";
