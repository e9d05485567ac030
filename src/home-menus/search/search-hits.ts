import type { Href } from "expo-router";
import { str } from "@/records/attributes";
import type { PaletteEntity, SearchPalette } from "@/records/search";

/** Where what was found stands, in this order. */
export const ENTITY_KINDS = [
  { key: "project", title: "Jobs" },
  { key: "company", title: "Companies" },
  { key: "person", title: "People" },
  { key: "venue", title: "Venues" },
  { key: "zone", title: "Zones" },
  { key: "product", title: "Products" },
  { key: "item", title: "Lines" },
  { key: "process", title: "Processes" },
  { key: "group", title: "Groups" },
] as const;

/** The screen of something found; nothing for what has none. */
export function hrefFor({ _id: id, kind, group }: Pick<PaletteEntity, "_id" | "kind" | "group">): Href | undefined {
  const params = { id };
  if (kind === "project") return { pathname: "/jobs/[id]", params };
  if (kind === "company" || kind === "person") return { pathname: "/contacts/[id]", params };
  if (kind === "venue") return { pathname: "/venues/[id]", params };
  if (kind === "zone") return { pathname: "/venues/zone", params };
  if (group === "product" || kind === "product" || kind === "template") return { pathname: "/products/[id]", params };
  if (kind === "item") return { pathname: "/jobs/line", params };
  if (kind === "process") return { pathname: "/processes/[id]", params };
  return kind === "group" ? { pathname: "/groups/[id]", params } : undefined;
}

/** Where something found is to be reached. */
export const reachOf = ({ attributes, email, domain }: PaletteEntity): string | undefined => {
  const address = attributes?.address;
  return (typeof address === "string" ? str(address) : undefined) || email || domain;
};

/** Below this, what was found may not be what was meant. */
const WEAK = 0.9;

export const isWeak = ({ entities }: SearchPalette): boolean =>
  Math.max(0, ...entities.map(({ _score = 0 }) => _score)) < WEAK;

/** What a wider search adds to what stands there already. */
export const relatedOnly = (hits: readonly PaletteEntity[], { entities }: SearchPalette): PaletteEntity[] =>
  hits.filter((hit) => hrefFor(hit) && !entities.some(({ _id }) => _id === hit._id));
