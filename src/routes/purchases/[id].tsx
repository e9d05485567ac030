export { PurchasePage as default } from "@/money-paperwork/purchases/purchase-page/purchase-page";
