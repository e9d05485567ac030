import type { quotesCalls } from "../../../src/server-calls/quotes";
import type { Answers } from "../../engine/answers";

export const quotesAnswers: Answers<typeof quotesCalls> = {};
