export { Groups as default } from "@/contacts-mail/groups/groups";
