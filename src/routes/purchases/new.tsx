export { NewPurchase as default } from "@/money-paperwork/purchases/new-purchase";
