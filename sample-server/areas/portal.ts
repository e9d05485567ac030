/*
 * Gives the installer's link of a job to roles that run jobs.
 */
import type { InstallerLink } from "../../src/records/portal";
import type { portalCalls } from "../../src/server-calls/portal";
import { type Answers, Refusal } from "../answers";
import { table } from "../table";

/** The installer's links of jobs, under the jobs' ids. */
export const installerLinks = table<InstallerLink & { _id: string }>("installer-link", ({ at }) => [
  { _id: "job-1042", token: "in-Lk3fQ9", lastSeenAt: at(-1, "17:35") },
]);

export const portal: Answers<typeof portalCalls> = {
  "portal:installLink": ({ projectId }, { role, see }) => {
    // Stands before the lookup, so the others don't learn whether there is a link.
    if (!role.runJobs) throw new Refusal(403, "Ask the office for the installer's link.");
    // The empty object lets a job without a link through to the `null` below.
    const { token, lastSeenAt } = see(installerLinks, projectId) ?? {};
    return token ? { token, lastSeenAt } : null;
  },
};
