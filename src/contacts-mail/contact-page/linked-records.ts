import type { EntityDetail, RelatedEntity } from "@/records/entities";

interface LinkedRecords {
  /** Who works at a company. */
  people: RelatedEntity[];
  /** Where a person works. */
  companies: RelatedEntity[];
  venues: RelatedEntity[];
  /** The newest first. */
  jobs: RelatedEntity[];
}

/** What a company or a person has to do with. */
export function linkedRecords({ entity: { kind }, related }: Pick<EntityDetail, "entity" | "related">): LinkedRecords {
  const worksAt = (direction: "in" | "out", other: string) =>
    related.filter(
      (entry) => entry.direction === direction && entry.edge.kind === "works_at" && entry.entity.kind === other,
    );
  return {
    people: kind === "company" ? worksAt("in", "person") : [],
    companies: kind === "person" ? worksAt("out", "company") : [],
    venues: onceEach(related.filter(({ entity }) => entity.kind === "venue")),
    jobs: onceEach(related.filter(({ entity }) => entity.kind === "project")).sort(
      (a, b) => (b.entity.number ?? 0) - (a.entity.number ?? 0),
    ),
  };
}

/** Whether a person was put on a job by themselves, so that they can be taken off it. */
export const isOwnLink = ({ direction, edge }: RelatedEntity) => direction === "out" && edge.kind === "belongs_to";

/** Two records may be linked in several ways: a job's customer often pays for it, too. */
function onceEach(entries: RelatedEntity[]): RelatedEntity[] {
  const ownLast = [...entries.filter((entry) => !isOwnLink(entry)), ...entries.filter(isOwnLink)];
  return [...new Map(ownLast.map((entry) => [entry.entity._id, entry])).values()];
}
