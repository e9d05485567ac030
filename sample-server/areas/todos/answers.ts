import type { todosCalls } from "../../../src/server-calls/todos";
import type { Answers, Counts } from "../../engine/answers";

export const todosAnswers: Answers<typeof todosCalls> = {};

export const todosCounts: Counts<"todosDue"> = () => ({});
