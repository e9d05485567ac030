/*
 * Declares one query that takes no arguments and answers a `MeRecord`.
 */
import type { MeRecord } from "@/records/access";
import { answers, query } from "./call";

export const meCalls = {
  "me:get": query({}, answers<MeRecord>()),
};
