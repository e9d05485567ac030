import type { equipmentCalls } from "../../../src/server-calls/equipment";
import type { Answers } from "../../engine/answers";

export const equipmentAnswers: Answers<typeof equipmentCalls> = {};
