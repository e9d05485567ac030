import { isSameDay } from "date-fns/isSameDay";
import type { FeedCard } from "@/records/feed-cards";
import type { Instant } from "@/records/time";
import { dayHeading } from "@/screen-kit/words";
import { feedKind } from "./feed-kinds";

/** Where each card stands, by its key; the smaller the number, the higher. */
export type Places = ReadonlyMap<string, number>;

/** The same places once there are new cards: those go on top, in the server's order. */
export function placesWith(places: Places, cards: FeedCard[]): Places {
  const fresh = cards.filter(({ key }) => !places.has(key));
  const top = Math.min(0, ...places.values()) - fresh.length;
  return fresh.length
    ? new Map([...places, ...fresh.map(({ key }, index): [string, number] => [key, top + index])])
    : places;
}

/**
 * Cards that were there stay where they are, whatever order the server sends them in. One that the app doesn't know, or
 * that came without what it is about, is left out.
 */
export const inPlace = (cards: FeedCard[], places: Places): FeedCard[] =>
  cards
    .filter((card) => feedKind(card.kind) && card.kind in card)
    .sort((one, other) => (places.get(one.key) ?? 0) - (places.get(other.key) ?? 0));

/** What somebody has asked the assistant about, as it was then. */
export interface KeptCard {
  card: FeedCard;
  /** The card that stood above it. */
  after?: string;
}

export interface ListedCard {
  card: FeedCard;
  /** The server lists it no more. */
  sorted: boolean;
}

/** Puts back the cards that were asked about and have left since, each under the one that it stood under. */
export function withKept(cards: FeedCard[], kept: Iterable<KeptCard>): ListedCard[] {
  const listed = cards.map((card): ListedCard => ({ card, sorted: false }));
  for (const { card, after } of kept) {
    if (cards.some(({ key }) => key === card.key)) continue;
    const above = listed.findIndex((one) => one.card.key === after);
    listed.splice(above + 1, 0, { card, sorted: true });
  }
  return listed;
}

export interface FeedEntry extends ListedCard {
  /** The key of the entry above it. */
  after?: string;
  /** The day, where it isn't that of the entry above. */
  day?: string;
}

/** What the list shows, with its days. */
export const entriesOf = (cards: ListedCard[], now: Instant): FeedEntry[] =>
  cards.map((one, index) => {
    const above = cards[index - 1]?.card;
    const isNewDay = !above || !isSameDay(above.at, one.card.at);
    return { ...one, after: above?.key, ...(isNewDay && { day: dayHeading(one.card.at, now) }) };
  });
