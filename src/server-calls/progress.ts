import { answers, query, text } from "./call";

/** The business's own views of how far its jobs are. */
export const progressCalls = {
  "progress:views": query({}, answers<{ id: string; name: string }[]>()),
  /** The server draws it as a web page; null when it isn't there any more. */
  "progress:view": query({ id: text }, answers<{ name: string; html: string } | null>()),
};
