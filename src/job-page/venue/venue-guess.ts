const SHORTEST_NAME = 3;

/** What an address seems to call its venue: "Hall 3, 12 Pier Street" is at "Hall 3". */
export function venueNameFrom(address = ""): string | undefined {
  const [name = ""] = address.split(/[\r\n,]/);
  return name.trim().length < SHORTEST_NAME ? undefined : name.trim().slice(0, 80);
}

/** The first line of an address, to search venues by. */
export const searchTextFrom = (address = ""): string =>
  address
    .split(/[\r\n]/)[0]
    ?.trim()
    .slice(0, 120) ?? "";
