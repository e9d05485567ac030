export { EmailFile as default } from "@/contacts-mail/email-file/email-file";
