import type { calendarCalls } from "../../../src/server-calls/calendar";
import type { Answers } from "../../engine/answers";

export const calendarAnswers: Answers<typeof calendarCalls> = {};
