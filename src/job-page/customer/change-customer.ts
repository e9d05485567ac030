import type { Entity } from "@/records/entities";

/** Asks what becomes of the job's customer: another one, or none. Nothing can be changed here yet. */
export const useChangeCustomer =
  (_jobId: string, _jobName: string, _customer?: Entity): (() => void) =>
  () => {};
