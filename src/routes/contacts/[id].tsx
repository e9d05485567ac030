export { ContactPage as default } from "@/contacts-mail/contact-page/contact-page";
