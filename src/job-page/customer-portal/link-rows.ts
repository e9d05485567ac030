import type { IconName } from "@/platform/icon-name";
import type { PortalLink, PortalReadiness } from "@/records/portal";
import type { Instant } from "@/records/time";
import type { Palette } from "@/screen-kit/theme-tokens";
import { whenSaid } from "@/screen-kit/words";
import { accessOf } from "./portal-door";

interface LinkRow {
  icon: IconName;
  colour: keyof Palette;
  title: string;
  subtitle: string;
}

const NOT_SHARED: LinkRow = {
  icon: "share-social-outline",
  colour: "faint",
  title: "Not shared yet",
  subtitle: "Your customer sends artwork, checks proofs and approves them there. They only see this job, never prices.",
};

/** How the customer's page stands, and what there is for them to do on it. */
export function linkRows(link: PortalLink | null, readiness: PortalReadiness | undefined, now: Instant): LinkRow[] {
  if (!link) return [NOT_SHARED];
  const { icon, words } = accessOf(link);
  const title = link.lastSeenAt ? `Last opened ${whenSaid(link.lastSeenAt, now)}` : "Not opened yet";
  const access: LinkRow = { icon, colour: "primary", title, subtitle: words };
  return readiness ? [access, readinessRow(readiness)] : [access];
}

const readinessRow = ({ headsUp, summary: subtitle }: PortalReadiness): LinkRow =>
  headsUp
    ? { icon: "alert-circle-outline", colour: "warning", title: "Nothing for them to do yet", subtitle }
    : { icon: "checkmark-circle-outline", colour: "primary", title: "What they can do", subtitle };
