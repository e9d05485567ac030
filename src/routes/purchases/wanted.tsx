export { WantedBy as default } from "@/money-paperwork/purchases/wanted-by";
