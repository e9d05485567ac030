import { answers, query, text } from "./call";

/** Guides to the app. */
export const guidesCalls = {
  "guides:get": query({ slug: text }, answers<{ title: string } | null>()),
};
