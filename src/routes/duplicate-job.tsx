export { DuplicateJobSheet as default } from "@/job-page/duplicate/duplicate-job-sheet";
