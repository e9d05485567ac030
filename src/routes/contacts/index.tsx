export { Contacts as default } from "@/contacts-mail/contacts-list/contacts";
