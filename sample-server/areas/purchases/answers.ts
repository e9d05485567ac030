/*
 * Joins the four groups of purchase answers into one object; were two to share a key, the later
 * one would win.
 */
import type { purchasesCalls } from "../../../src/server-calls/purchases";
import type { Answers } from "../../engine/answers";
import { orderChanges } from "./order-changes";
import { orderMail } from "./order-mail";
import { orderReads } from "./order-reads";
import { supplierCalls } from "./suppliers";

export const purchasesAnswers: Answers<typeof purchasesCalls> & typeof orderMail = {
  ...supplierCalls,
  ...orderReads,
  ...orderChanges,
  ...orderMail,
};
