import type { usageCalls } from "../../../src/server-calls/usage";
import type { Answers } from "../../engine/answers";

export const usage: Answers<typeof usageCalls> = {};
