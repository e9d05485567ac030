export { Thread as default } from "@/contacts-mail/thread/thread";
