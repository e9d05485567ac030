/*
 * Holds an empty set of answers for the mail delegates calls.
 */
import type { mailDelegatesCalls } from "../../src/server-calls/mail-delegates";
import type { Answers } from "../engine/answers";

export const mailDelegatesAnswers = {} as Answers<typeof mailDelegatesCalls>;
