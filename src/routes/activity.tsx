export { Activity as default } from "@/work-intake/activity/activity";
