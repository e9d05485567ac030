export { AiPricesScreen as default } from "@/catalogue/ai-prices/ai-prices";
