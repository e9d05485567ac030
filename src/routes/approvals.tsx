export { Approvals as default } from "@/work-intake/approvals/approvals";
