export { AiPrices as default } from "@/catalogue/ai-prices/ai-prices";
