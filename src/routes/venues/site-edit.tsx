export { SiteEdit as default } from "@/schedule-sites/site-edit/site-edit";
