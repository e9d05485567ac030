import type { Href } from "expo-router";
import { guideScreen } from "@/app-frame/opening/guide-screen";

const contact = (id: string): Href => ({ pathname: "/contacts/[id]", params: { id } });
const thread = (id: string): Href => ({ pathname: "/inbox/[id]", params: { id: beforeMark(id) } });

const SCREENS: ReadonlyMap<string, (id: string) => Href> = new Map([
  ["project", (id): Href => ({ pathname: "/jobs/[id]", params: { id } })],
  ["item", (id): Href => ({ pathname: "/jobs/line", params: { id } })],
  ["person", contact],
  ["company", contact],
  ["thread", thread],
  ["quote", thread],
  ["file", (id): Href => ({ pathname: "/file", params: { id } })],
  ["guide", (id): Href => guideScreen(beforeMark(id), id.split("#")[1])],
]);

/** The screen that shows a record which the assistant has named, if there is one. */
export const recordScreen = (kind: string, id: string): Href | null => SCREENS.get(kind)?.(id) ?? null;

/** The assistant names a place within an e-mail or a guide behind a "#". */
export const beforeMark = (id: string): string => id.split("#")[0] ?? "";
