export { NewContact as default } from "@/contacts-mail/new-contact/new-contact";
