import type { xeroCalls } from "../../../src/server-calls/xero";
import type { Answers } from "../../engine/answers";

export const xero: Answers<typeof xeroCalls> = {};
