/*
 * Shares a job with its customer through one link, and tells the office what the customer could do
 * there now. Asking for a link reuses the one there is, rotating puts a new token in its place,
 * and revoking removes the record. The calls that touch the link go through `linkOf`, which
 * refuses whoever doesn't run jobs.
 */
import { randomUUID } from "node:crypto";
import type { PortalLink, PortalReadiness } from "../../../src/records/portal";
import type { portalCalls } from "../../../src/server-calls/portal";
import { counted } from "../../../src/words/counted";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { linesAt, mayReleaseProofs } from "../print-jobs/proofs";
import { customerLinks, type StoredCustomerLink } from "./tables";

export const customerLinkCalls = {
  "portal:forProject": ({ projectId }, visit) => {
    const link = linkOf(projectId, visit);
    return link ? asSent(link) : null;
  },
  "portal:readiness": ({ projectId }, visit) => {
    refuseCustomerLink(visit);
    return readiness(projectId, visit);
  },
  // Two people who send the link at the same time send the same one.
  "portal:issue": ({ projectId }, visit) => asSent(linkOf(projectId, visit) ?? newLink(projectId, visit)),
  "portal:rotate": ({ projectId }, visit) => asSent(newLink(projectId, visit)),
  "portal:revoke": ({ projectId }, visit) => {
    const { name } = visit.get(entities, projectId);
    if (!linkOf(projectId, visit)) return;
    visit.change({ summary: `Stopped sharing ${name}`, kind: "action" }, ({ remove }) =>
      remove(customerLinks, projectId),
    );
  },
  "portal:password": ({ projectId }, visit) => ({ password: linkOf(projectId, visit)?.password ?? null }),
} satisfies Partial<Answers<typeof portalCalls>>;

const refuseCustomerLink = (visit: Visit) => refuseUnlessRunsJobs(visit, "for the customer's link");

/**
 * The check sits inside the lookup, so the calls above need none of their own. Reading
 * `customerLinks` directly would pass it by.
 */
function linkOf(projectId: string, visit: Visit): StoredCustomerLink | undefined {
  refuseCustomerLink(visit);
  return visit.see(customerLinks, projectId);
}

/**
 * Takes the password out of what is sent; `portal:password` hands it over when asked.
 */
const asSent = ({ _id, password, ...link }: StoredCustomerLink): PortalLink => link;

/** In place of any old one, with the same door. It stands in no job's history, so no old link comes back to life. */
function newLink(projectId: string, visit: Visit): StoredCustomerLink {
  const { name } = visit.get(entities, projectId);
  const old = linkOf(projectId, visit);
  return visit.change({ summary: `Shared ${name} with the customer`, kind: "action" }, ({ add, remove }) => {
    // `old` is spread over the default door and under the new token, so a rotated link keeps its
    // door and password but counts as unseen. After a revoke there is no `old`, and the next link
    // starts with the default door.
    if (old) remove(customerLinks, projectId);
    return add(customerLinks, {
      door: { needsPassword: false, signIn: "none" },
      ...old,
      _id: projectId,
      token: `cu-${randomUUID()}`,
      lastSeenAt: undefined,
    });
  });
}

const BEFORE_QUOTE = ["enquiry", "quoting"];

/** What the customer can do on the page now, or why there is nothing yet. */
function readiness(projectId: string, visit: Visit): PortalReadiness {
  const { stage = "" } = visit.get(entities, projectId);
  const toApprove = linesAt("with_customer", projectId, visit).length;
  const toSend = linesAt("artwork", projectId, visit).length;
  const toCheck = linesAt("to_check", projectId, visit).length;
  // A count of 0 leaves a 0 in the list, which the filter drops. If both counts are above 0, the
  // two parts are joined by "and".
  const can = [
    toApprove && `approve ${counted(toApprove, "proof")}`,
    toSend && `send artwork for ${counted(toSend, "line")}`,
  ].filter(Boolean);
  if (can.length) return { summary: `They can ${can.join(" and ")}.` };
  // Reached only when the customer can do nothing, so a proof that waits for the office's own
  // check is the likelier reason and is named first.
  const why = toCheck
    ? `${counted(toCheck, "proof")} still ${toCheck === 1 ? "waits" : "wait"} for our own check.`
    : "There is no artwork to send and no proof to check.";
  // A quote is offered as the way on in the stages `enquiry` and `quoting` only. Releasing proofs
  // takes both a proof that waits and a visitor who may release it.
  const fixes = {
    sendQuote: BEFORE_QUOTE.includes(stage),
    releaseProofs: toCheck > 0 && mayReleaseProofs(visit),
  };
  return { headsUp: why, summary: why, fixes };
}
