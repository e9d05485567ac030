/*
 * Makes, hands out, replaces and turns off the installer's link of a job, and joins that with the
 * linked pages and the customer's link into one set of answers. The link is stored under the job's
 * id, so a job has one at most. Whoever doesn't run jobs is refused before a link is read or
 * written.
 */
import { randomUUID } from "node:crypto";
import type { portalCalls } from "../../../src/server-calls/portal";
import type { Addresses } from "../../engine/addresses";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { customerLinkCalls } from "./customer-link";
import { linkedPages } from "./linked-pages";
import { installerLinks } from "./tables";

export const portalAnswers: Answers<typeof portalCalls> & Addresses = {
  ...linkedPages,
  "portal:installLink": ({ projectId }, visit) => {
    refuseInstallLink(visit);
    const { token, lastSeenAt } = visit.see(installerLinks, projectId) ?? {};
    return token ? { token, lastSeenAt } : null;
  },
  // Two people who send the link at the same time send the same one.
  "portal:issueInstallLink": ({ projectId }, visit) => {
    refuseInstallLink(visit);
    const token = visit.see(installerLinks, projectId)?.token;
    return token ? { token } : newInstallLink(projectId, visit);
  },
  "portal:rotateInstallLink": ({ projectId }, visit) => newInstallLink(projectId, visit),
  "portal:revokeInstallLink": ({ projectId }, visit) => {
    const { name } = visit.get(entities, projectId);
    refuseInstallLink(visit);
    // Without a link nothing is changed, so no summary claims that one was turned off.
    if (!visit.see(installerLinks, projectId)) return;
    visit.change({ summary: `Turned off the installer link of ${name}`, kind: "action" }, ({ remove }) =>
      remove(installerLinks, projectId),
    );
  },
  ...customerLinkCalls,
};

/**
 * The words end the sentence in `refuseUnlessRunsJobs`: "Ask the office for the installer's link."
 */
const refuseInstallLink = (visit: Visit) => refuseUnlessRunsJobs(visit, "for the installer's link");

/** In place of any old one. It stands in no job's history, so nobody can bring an old link back to life. */
function newInstallLink(projectId: string, visit: Visit): { token: string } {
  const { name } = visit.get(entities, projectId);
  refuseInstallLink(visit);
  const token = `in-${randomUUID()}`;
  visit.change({ summary: `Made an installer link for ${name}`, kind: "action" }, ({ add, remove }) => {
    // The new link takes the same id, so the old one has to go first. Its token goes with it.
    if (visit.see(installerLinks, projectId)) remove(installerLinks, projectId);
    // Leaves `lastSeenAt` out, as nobody has opened the new link yet.
    add(installerLinks, { _id: projectId, token });
  });
  return { token };
}
