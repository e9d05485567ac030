import type { invoicesCalls } from "../../../src/server-calls/invoices";
import type { Answers } from "../../engine/answers";

export const invoicesAnswers: Answers<typeof invoicesCalls> = {};
