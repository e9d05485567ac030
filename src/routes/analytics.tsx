export { Analytics as default } from "@/money-paperwork/analytics/analytics";
