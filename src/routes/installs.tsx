export { Installs as default } from "@/schedule-sites/installs/installs";
