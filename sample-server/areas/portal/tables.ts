import type { InstallerLink, PortalLink } from "../../../src/records/portal";
import { table } from "../../engine/table";

/** The installer's links of jobs, under the jobs' ids. */
export const installerLinks = table<InstallerLink & { _id: string }>("installer-link", ({ at }) => [
  { _id: "job-1042", token: "in-Lk3fQ9", lastSeenAt: at(-1, "17:35") },
]);

export interface StoredCustomerLink extends PortalLink {
  _id: string;
  /** Set on the business's website. */
  password?: string;
}

/** The customers' links of jobs, under the jobs' ids. */
export const customerLinks = table<StoredCustomerLink>("customer-link", ({ at }) => [
  {
    _id: "job-1042",
    token: "cu-8sVqT1",
    door: { needsPassword: true, signIn: "anyone" },
    password: "harbour lane 42",
    lastSeenAt: at(-1, "20:12"),
  },
  { _id: "job-1043", token: "cu-Wm40Za", access: "private" },
  { _id: "job-1045", token: "cu-p7RkL2", access: "password", lastSeenAt: at(-6, "08:40") },
]);
