export { QuotesSettings as default } from "@/money-paperwork/quotes-settings/quotes-settings";
