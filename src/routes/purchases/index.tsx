export { Purchases as default } from "@/money-paperwork/purchases/purchases";
