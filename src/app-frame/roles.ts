import type { JobCodeParts } from "@/records/jobs";
import { type RoleAccess, roleAccess } from "@/records/role-pages";
import { jobCode } from "@/records/status-words";
import { useRpc } from "./use-rpc";

const useMyRole = () => useRpc("orgs:myRole", {}, { staleTime: 60_000 }).data;

/** What the signed-in user may see and do. */
export const useRole = (): RoleAccess => roleAccess(useMyRole());

const withLetters = (job: JobCodeParts) => jobCode(job);
const numberAlone = (job: JobCodeParts) => jobCode(job, false);

/** Writes a job's code the way the business has chosen: with the letters of its stage, or without. */
export const useJobCode = () => (useMyRole()?.jobStatusLetters === false ? numberAlone : withLetters);
