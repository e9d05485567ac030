import type { GuideHit, GuideList, GuideRecord } from "@/records/guides";
import { answers, optional, query, text } from "./call";

/** Guides to the app. */
export const guidesCalls = {
  "guides:list": query({}, answers<GuideList>()),
  /** What answers a question, the best first. */
  "guides:search": query({ q: text }, answers<GuideHit[]>()),
  "guides:get": query({ slug: text, step: optional(text) }, answers<GuideRecord | null>()),
};
