import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { threads } from "../inbox/tables";

interface FollowUp {
  /** The e-mail that it answers. */
  threadId?: string;
  jobId?: string;
  /** The addresses of whoever it goes to. */
  to?: string[];
}

/** A follow-up stops when its e-mail is deleted, and when its job or whoever it is for is archived or deleted. */
export function goesOn({ threadId = "", jobId, to = [] }: FollowUp, { list, see }: Visit): boolean {
  const { filedOn = [], isDeleted, isSpam } = see(threads, threadId) ?? {};
  const people = list(entities, { kind: "person" }).filter(({ email = "" }) => to.includes(email));
  const isThere = (id: string): boolean => {
    const record = see(entities, id);
    // The customer is the job's parent.
    return !!record && record.status !== "archived" && (!record.parentId || isThere(record.parentId));
  };
  return (
    !isDeleted && !isSpam && [...filedOn, ...people.map(({ _id }) => _id), ...(jobId ? [jobId] : [])].every(isThere)
  );
}
