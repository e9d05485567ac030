import type { RelatedEntry } from "@/records/entities";

/** The customer's people and others outside the business who were put on the job. */
export const peopleOnJob = (related: RelatedEntry[]): RelatedEntry[] =>
  related.filter(({ direction, entity }) => direction === "in" && entity.kind === "person");
