export { PrintQueue as default } from "@/production-floor/print-queue/print-queue";
