export { ProgressScreen as default } from "@/production-floor/progress/progress-screen";
