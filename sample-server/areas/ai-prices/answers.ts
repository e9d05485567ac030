import type { aiPricesCalls } from "../../../src/server-calls/ai-prices";
import type { Answers } from "../../engine/answers";

export const aiPricesAnswers = {} as Answers<typeof aiPricesCalls>;
