export { AddToGroup as default } from "@/contacts-mail/groups/add-to-group";
