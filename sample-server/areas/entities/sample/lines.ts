import type { Business } from "../../../engine/business";
import { PICKED_UP } from "../../routes/points";
import type { StoredEntity } from "../rows";
import { SAMPLE_JOBS, type SampleJob } from "./jobs";
import { type LineKindKey, lineKind } from "./line-kinds";
import { manyJobs } from "./many-jobs";

export const sampleJobs = ({ size }: Business): SampleJob[] => [
  ...SAMPLE_JOBS,
  ...(size === "large" ? manyJobs() : []),
];

/** Whether all its lines are made and out of the house. */
export const isOver = ({ stage }: SampleJob): boolean => ["to_invoice", "invoiced", "paid"].includes(stage);

/** What a sample job's lines are made from, under their ids. */
export const lineSeeds = ({ id, lines }: SampleJob) =>
  Object.entries(lines).map(([key, quantity], place) => {
    const lineId = `${id.replace("job", "line")}-${place + 1}`;
    const { parts = [], ...kind } = lineKind(key as LineKindKey);
    return {
      ...{ _id: lineId, key: key as LineKindKey, quantity, place, kind },
      parts: parts.map((part, n) => ({ ...part, _id: `${lineId}-${n + 1}` })),
    };
  });

/** A sample job's lines and their parts. */
export function linesOf({ at }: Business, job: SampleJob): StoredEntity[] {
  const shared = { kind: "item", changedAt: at(-1, "15:00") } as const;
  return lineSeeds(job).flatMap(({ _id, key, quantity, place, kind, parts }): StoredEntity[] => {
    const { attributes: oddAttributes, ...odd } = job.oddLines?.[key] ?? {};
    const price = kind.price && {
      unit_price: kind.price,
      line_total: kind.price * quantity,
      price_source: "rate_card",
    };
    const attributes = {
      ...kind.attributes,
      ...{ item_code: String(place + 1).padStart(2, "0"), quantity, line_order: place + 1 },
      ...price,
      ...oddAttributes,
    };
    const isCollected = isOver(job) && !kind.steps?.some(([process]) => process === "install");
    return [
      {
        ...{ ...shared, _id, name: kind.name, parentId: job.id, attributes },
        ...(isCollected && { stage: PICKED_UP }),
        ...odd,
      },
      ...parts.map((part) => ({
        ...{ ...shared, _id: part._id, name: part.name, parentId: _id },
        attributes: { item_type: "part", quantity, ...part.attributes },
      })),
    ];
  });
}
