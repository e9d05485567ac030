import type { Href } from "expo-router";

/**
 * The router decodes what it hands to a screen once more than it has encoded it, so that a "%20" in a typed text or an
 * id would arrive as a blank.
 */
export function forRouter(address: Href): Href {
  if (typeof address === "string" || !address.params) return address;
  const given = Object.entries(address.params).filter(([, text]) => text !== undefined);
  const params = Object.fromEntries(given.map(([name, text]) => [name, encodeURIComponent(String(text))]));
  return { ...address, params } as Href;
}
