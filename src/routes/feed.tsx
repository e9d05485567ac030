export { Feed as default } from "@/work-intake/feed/feed";
