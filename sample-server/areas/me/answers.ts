/*
 * Tells the app who is signed in, from the visit's staff member and role, and adds the sign-in
 * addresses. An owner who is also an admin counts as owner.
 */
import type { meCalls } from "../../../src/server-calls/me";
import type { Answers } from "../../engine/answers";
import { org } from "../orgs/tables";
import { signInAddresses } from "./sign-in";

export const meAnswers: Answers<typeof meCalls> = {
  "me:get": (_args, { staff, role, see }) => ({
    userId: staff._id,
    workosUserId: `sign-in-${staff._id}`,
    email: staff.email,
    name: staff.name,
    orgId: "org",
    orgName: see(org, "org")?.name,
    role: role.owner ? "owner" : role.admin ? "admin" : "member",
    maySeePrices: role.prices === true,
  }),

  ...signInAddresses,
};
