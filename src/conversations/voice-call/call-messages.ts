import type { Href } from "expo-router";

const CALL_PAGE = "/mobile/call";

/** Where the server's call page lies, with the question that the call starts with. */
export const callPath = (ask?: string): string =>
  `${CALL_PAGE}?theme=dark${ask ? `&ask=${encodeURIComponent(ask)}` : ""}`;

const contact = (id: string): Href => ({ pathname: "/contacts/[id]", params: { id } });

const SCREENS: ReadonlyMap<unknown, (id: string) => Href> = new Map([
  ["project", (id): Href => ({ pathname: "/jobs/[id]", params: { id } })],
  ["company", contact],
  ["person", contact],
  ["venue", (id): Href => ({ pathname: "/venues/[id]", params: { id } })],
  ["item", (id): Href => ({ pathname: "/jobs/line", params: { id } })],
  ["product", (id): Href => ({ pathname: "/products/[id]", params: { id } })],
]);

/** What the call page asks of the app, in the order in which it is done. */
export type CallWish =
  | { does: "miss microphone" }
  | { does: "switch speaker"; on: boolean }
  | { does: "end" }
  | { does: "feel"; haptic: "success" | "warning" }
  | { does: "open"; screen: Href };

const HAPTICS: ReadonlyMap<unknown, "success" | "warning"> = new Map([
  ["done", "success"],
  ["ask", "warning"],
]);

/** One message may hold several wishes; whatever else it holds says nothing. */
export function wishesOf({ mic, speaker, ended, haptic, open }: Record<string, unknown>): CallWish[] {
  const wishes: CallWish[] = [];
  if (mic === "off") wishes.push({ does: "miss microphone" });
  if (typeof speaker === "boolean") wishes.push({ does: "switch speaker", on: speaker });
  if (ended) wishes.push({ does: "end" });
  const feel = HAPTICS.get(haptic);
  if (feel) wishes.push({ does: "feel", haptic: feel });
  const screen = screenOf(open);
  if (screen) wishes.push({ does: "open", screen });
  return wishes;
}

function screenOf(record: unknown): Href | undefined {
  const { kind, id }: { kind?: unknown; id?: unknown } = Object(record);
  return typeof id === "string" && id ? SCREENS.get(kind)?.(id) : undefined;
}
