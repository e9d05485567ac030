import type { aiPricesCalls } from "../../../src/server-calls/ai-prices";
import type { Answers } from "../../engine/answers";

export const aiPrices = {} as Answers<typeof aiPricesCalls>;
