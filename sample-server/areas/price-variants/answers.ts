import type { priceVariantsCalls } from "../../../src/server-calls/price-variants";
import type { Answers } from "../../engine/answers";

export const priceVariantsAnswers: Answers<typeof priceVariantsCalls> = {};
