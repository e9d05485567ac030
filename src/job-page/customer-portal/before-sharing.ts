import type { PortalReadiness } from "@/records/portal";
import { ask } from "@/screen-kit/dialogs";

/** Warns that the customer would find nothing to do on their page, and offers what can be done about it. */
export async function askBeforeSharing({
  headsUp = "",
  fixes,
}: PortalReadiness): Promise<"cancel" | "release" | "share"> {
  const advice = fixes?.sendQuote ? " Send the quote from Quote on this job." : "";
  const way = await ask<"release" | "share">("Nothing for them to do yet", headsUp + advice, {
    ...(fixes?.releaseProofs && { release: "Put the proof up for approval" }),
    share: "Share anyway",
  });
  return way ?? "cancel";
}
