export { TeamEmail as default } from "@/contacts-mail/team-email/team-email";
