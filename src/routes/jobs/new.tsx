export { NewJob as default } from "@/work-intake/new-job/new-job";
