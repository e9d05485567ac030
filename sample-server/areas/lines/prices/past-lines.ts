/*
 * Collects what one customer paid for lines of the same name, as material for a price. The search
 * starts from the customer's projects, keeps those at an agreed stage, sorts them newest first and
 * turns each matching line into a row with its price per piece and, where it has a size, per
 * square metre. Rows of another material stay in the result with counted set to false, so whoever
 * averages them has to filter first.
 */
import { isCancelled, type LineAttributes, pieces } from "../../../../src/records/lines";
import type { PastLine } from "../../../../src/records/price-working";
import { dayOf } from "../../../../src/records/time";
import { fold } from "../../../engine/search";
import type { Visit } from "../../../engine/store";
import { entities } from "../../entities/tables";
import { dateOf } from "../../job-dates/next-date";
import { linesOf } from "../job-lines";
import { areaOf } from "./made-price";
import { round } from "./money";

/** The stages of jobs whose prices the customer has taken. */
export const AGREED_STAGES = ["to_invoice", "invoiced", "paid"];

interface Wanted {
  lineId?: string;
  name: string;
  material?: string;
  customerId?: string;
}

/** What a customer has paid for other lines of the same name, the latest first. Those of another material don't count. */
export function pastLinesLike({ lineId, name, material, customerId }: Wanted, visit: Pick<Visit, "list">): PastLine[] {
  if (!customerId) return [];
  const [customer] = visit.list(entities, { _id: customerId });
  return visit
    .list(entities, { parentId: customerId, kind: "project" })
    .filter(({ stage = "" }) => AGREED_STAGES.includes(stage))
    .map((job) => ({ job, at: dateOf(job, { list: visit.list, now: Date.now() })?.at ?? job.changedAt }))
    .sort((one, other) => other.at - one.at)
    .flatMap(({ job, at }) =>
      linesOf(job._id, visit).flatMap((line): PastLine | [] => {
        const { line_total, width_mm, height_mm, material: madeOf }: LineAttributes = line.attributes ?? {};
        // Leaving out the line itself keeps its own total from feeding back into its price once
        // its job is invoiced. A total of 0 is skipped like a missing one, so free work doesn't
        // pull an average down.
        if (line._id === lineId || !line_total || isCancelled(line) || fold(line.name) !== fold(name)) return [];
        const each = round(line_total / pieces(line));
        const area = areaOf({ width_mm, height_mm });
        return {
          id: line._id,
          jobId: job._id,
          jobNumber: job.number === undefined ? undefined : String(job.number),
          jobName: job.name,
          company: customer?.name,
          description: line.name,
          date: dayOf(new Date(at)),
          width_mm,
          height_mm,
          quantity: pieces(line),
          each,
          perSqm: area && round(each / area),
          counted: !material || !madeOf || material === madeOf,
        };
      }),
    );
}
