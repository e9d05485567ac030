import type { ArgsOf } from "@/server-calls/all-calls";

export type Filter = "all" | "customer" | "supplier" | "archived";

/** The best matches of a search come first; without one, the names from A to Z. */
export const contactsAsked = (
  kind: "company" | "person",
  filter: Filter,
  search: string,
): ArgsOf<"entities:table"> => ({
  kind,
  limit: 200,
  ...(filter === "archived" && { includeArchived: true }),
  ...((filter === "customer" || filter === "supplier") && { role: filter }),
  ...(search ? { search } : { sort: "name", dir: "asc" }),
});
