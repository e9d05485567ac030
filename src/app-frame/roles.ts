import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobCodeParts } from "@/records/jobs";
import { type RoleAccess, roleAccess } from "@/records/role-pages";
import { jobCode } from "@/records/status-words";

/** The read of the signed-in user's role. Most want `useRole`. */
export const useMyRole = () => useRpc("orgs:myRole", {}, { staleTime: 60_000 });

/** What the signed-in user may see and do. */
export const useRole = (): RoleAccess => roleAccess(useMyRole().data);

const withLetters = (job: JobCodeParts) => jobCode(job);
const numberAlone = (job: JobCodeParts) => jobCode(job, false);

/** Writes a job's code the way the business has chosen: with the letters of its stage, or without. */
export const useJobCode = () => (useMyRole().data?.jobStatusLetters === false ? numberAlone : withLetters);
