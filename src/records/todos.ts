import type { ClockTime, Day, Instant } from "./time";

/** When open to-dos are due, in the order shown. The server says which group each belongs to. */
export const TODO_GROUPS = [
  { key: "overdue", label: "Overdue" },
  { key: "today", label: "Today" },
  { key: "week", label: "This week" },
  { key: "later", label: "Later" },
  { key: "none", label: "No date" },
] as const;

export type TodoGroupKey = (typeof TODO_GROUPS)[number]["key"];

/** The signed-in user's open ones, every open one, or the ones ticked off. */
export type TodoView = "mine" | "everyone" | "done";

/** A short piece of work for one or more of the staff. */
export interface Todo {
  id: string;
  text: string;
  /** The words as they were typed, once the server has tidied them. */
  typed?: string;
  tidiedAt?: Instant;
  madeByUserId: string;
  madeBy?: string;
  madeAt: Instant;
  done: boolean;
  doneBy?: string;
  /** Missing or empty without a date. */
  dueDay?: Day | "";
  dueTime?: ClockTime;
  when: TodoGroupKey;
  job?: { id: string; code?: string; name?: string };
  people?: { userId: string; name?: string }[];
  /** It is for the signed-in user, perhaps among others. */
  mine: boolean;
}

/** What may be named in a to-do, offered while somebody types. */
export interface TodoNames {
  jobs: { id: string; name: string; code?: string; customer?: string; number?: number }[];
  staff: { userId: string; name: string }[];
  contacts: { id: string; name: string; company?: string; kind?: string }[];
}
