import type { paperCalls } from "../../../src/server-calls/paper";
import type { Answers } from "../../engine/answers";

export const paper: Answers<typeof paperCalls> = {};
