import type { purchasesCalls } from "../../../src/server-calls/purchases";
import type { Answers } from "../../engine/answers";

export const purchasesAnswers: Answers<typeof purchasesCalls> = {};
