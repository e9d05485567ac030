import { answers, mutation, query, text } from "./call";

/** Hints that a user is shown once. */
export const onceHintsCalls = {
  "onceHints:seen": query({}, answers<string[]>()),
  "onceHints:markSeen": mutation({ key: text }),
};
