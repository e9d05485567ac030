import { type Href, router } from "expo-router";
import { useEffect } from "react";

/** Leads on from an address that shows nothing: back to where the user was, if anywhere, else to this screen. */
export function LeadTo({ href }: { href: Href }) {
  useEffect(() => (router.canGoBack() ? router.back() : router.dismissTo(href)), [href]);
  return null;
}
