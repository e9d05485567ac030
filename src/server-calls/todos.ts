import { type Day, isClockTime, isDay } from "../records/time";
import type { Todo, TodoNames, TodoView } from "../records/todos";
import { answers, flag, listOf, mutation, nullable, number, oneOf, optional, query, text } from "./call";

const isDayOrNone = (value: unknown): value is Day | "" => value === "" || isDay(value);

export const todosCalls = {
  "todos:list": query({ view: oneOf<TodoView>("mine", "everyone", "done"), jobId: optional(text) }, answers<Todo[]>()),
  /** The user's own that are due between two instants; with today among them, also what is overdue. */
  "todos:range": query({ from: number, to: number }, answers<Todo[]>()),
  "todos:names": query({}, answers<TodoNames>()),
  "todos:add": mutation({
    text,
    people: listOf(text),
    channel: oneOf("phone"),
    dueDay: optional(isDay),
    jobId: optional(text),
  }),
  /** One change at a time. A due day sets the time with it: without one the to-do has none, and "" clears both. */
  "todos:update": mutation({
    todoId: text,
    text: optional(text),
    people: optional(listOf(text)),
    dueDay: optional(isDayOrNone),
    dueTime: optional(isClockTime),
    jobId: optional(nullable(text)),
  }),
  "todos:setDone": mutation({ todoId: text, done: flag }),
  /** Puts the words back as they were typed. */
  "todos:untidy": mutation({ todoId: text }),
  "todos:remove": mutation({ todoId: text }),
};
