import { type Href, router } from "expo-router";
import { useEffect } from "react";

/** Goes on to a screen, back down to it where it is open already; a `Redirect` would open it a second time. */
export function LeadTo({ href }: { href: Href }) {
  useEffect(() => router.dismissTo(href), [href]);
  return null;
}
