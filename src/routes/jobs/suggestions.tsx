export { JobSuggestions as default } from "@/job-page/suggestions/job-suggestions";
