export { JobsList as default } from "@/job-page/jobs-list/jobs-list";
