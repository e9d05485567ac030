/*
 * Joins the answers on the catalogue and on steps; stepCalls would win a shared name.
 */
import type { processesCalls } from "../../../src/server-calls/processes";
import type { Answers } from "../../engine/answers";
import { catalogueCalls } from "./catalogue";
import { stepCalls } from "./steps";

export const processesAnswers: Answers<typeof processesCalls> = { ...catalogueCalls, ...stepCalls };
