export { Edit as default } from "@/screen-kit/edit/edit";
