export { XeroSettings as default } from "@/money-paperwork/xero-settings/xero-settings";
