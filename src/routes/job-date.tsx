export { JobDateSheet as default } from "@/job-page/dates/date-sheet/job-date-sheet";
