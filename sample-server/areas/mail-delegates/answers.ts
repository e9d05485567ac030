/*
 * Lists whose mail the caller may read: finds the leaves with the caller as reader and gives the
 * id and name of each owner.
 */
import type { mailDelegatesCalls } from "../../../src/server-calls/mail-delegates";
import type { Answers } from "../../engine/answers";
import { nameOf } from "../orgs/staff";
import { mailLeaves } from "./tables";

export const mailDelegatesAnswers: Answers<typeof mailDelegatesCalls> = {
  "mailDelegates:list": (_args, visit) => ({
    readable: visit
      .list(mailLeaves, { readerId: visit.staff._id })
      .map(({ ownerId }) => ({ userId: ownerId, name: nameOf(ownerId, visit) })),
  }),
};
