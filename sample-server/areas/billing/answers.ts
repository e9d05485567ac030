import type { billingCalls } from "../../../src/server-calls/billing";
import type { Answers } from "../../engine/answers";

export const billingAnswers: Answers<typeof billingCalls> = {};
