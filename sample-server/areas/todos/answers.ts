import type { todosCalls } from "../../../src/server-calls/todos";
import type { Answers } from "../../engine/answers";

export const todosAnswers: Answers<typeof todosCalls> = {};
