export { RoleHearsScreen as default } from "@/conversations/role-hears/role-hears";
