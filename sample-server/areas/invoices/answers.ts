import type { invoicesCalls } from "../../../src/server-calls/invoices";
import type { Answers } from "../../engine/answers";

export const invoices: Answers<typeof invoicesCalls> = {};
