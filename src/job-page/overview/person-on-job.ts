import type { RelatedEntity } from "@/records/entities";

/** The customer's people and others outside the business who were put on the job. */
export const peopleOnJob = (related: RelatedEntity[]): RelatedEntity[] =>
  related.filter(({ direction, entity }) => direction === "in" && entity.kind === "person");
