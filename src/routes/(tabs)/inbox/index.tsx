export { Inbox as default } from "@/contacts-mail/inbox/inbox";
