export { LinkContact as default } from "@/contacts-mail/link-contact/link-contact";
