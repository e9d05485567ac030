import type { todosCalls } from "../../../src/server-calls/todos";
import type { Answers } from "../../engine/answers";

export const todos: Answers<typeof todosCalls> = {};
