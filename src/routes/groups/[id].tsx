export { GroupPage as default } from "@/contacts-mail/groups/group-page";
