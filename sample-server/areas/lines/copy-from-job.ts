/*
 * Offers earlier jobs to copy from, shows the lines of one, and makes the chosen ones again on
 * another job. linesToCopy serves all three calls, so the number offered, the lines shown and the
 * lines copied leave out the same cancelled ones. The first two calls only read. The last makes
 * its copies, prices them if asked and places them, all in one change on the receiving job.
 */
import { isCancelled, lineCode } from "../../../src/records/lines";
import { jobCode } from "../../../src/records/status-words";
import type { linesCalls } from "../../../src/server-calls/lines";
import { counted } from "../../../src/words/counted";
import { joined } from "../../../src/words/joined";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { codeParts, isCalled } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { groupsOf } from "../item-groups/answers";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { usualLevelId } from "../price-variants/answers";
import { productOf } from "../products/differences";
import { stepsOf } from "../routes/line-steps";
import { copyLine } from "./copying";
import { getLine, linesOf } from "./job-lines";
import { linesOnPage, placeLines } from "./order";
import { priceLine } from "./prices/price-lines";

/** Lines of an earlier job that are made again. */
export const copyCalls = {
  "lines:copySources": ({ jobId, search, limit }, visit) => {
    const { parentId: customerId } = visit.get(entities, jobId);
    // Without a customer on the job this is false for every other job, so two jobs that both lack
    // one don't count as the same customer's.
    const isSame = ({ parentId }: StoredEntity) => Boolean(customerId && parentId === customerId);
    // Jobs of the same customer come first, then the latest changed. The limit is applied at the
    // very end, so jobs with no lines or that don't fit the search don't use it up.
    return visit
      .list(entities, { kind: "project" })
      .filter(({ _id, status }) => _id !== jobId && status !== "archived")
      .sort((one, other) => Number(isSame(other)) - Number(isSame(one)) || other.changedAt - one.changedAt)
      .flatMap((job) => {
        const customerName = visit.see(entities, job.parentId ?? "")?.name;
        const lines = linesToCopy(job._id, visit).length;
        if (!lines || (search && !isCalled(search, job, visit))) return [];
        return {
          jobId: job._id,
          code: codeOf(job),
          name: job.name,
          customerName,
          sameCustomer: isSame(job),
          lines,
        };
      })
      .slice(0, limit);
  },

  "lines:toCopy": ({ fromJobId }, visit) => {
    const job = visit.get(entities, fromJobId);
    // A line holds only the key of its group; the name stands on the job that it comes from.
    const groups = groupsOf(job.attributes);
    // A total of null says that the line has no price; it is undefined for a role that may not see
    // prices.
    return {
      code: codeOf(job),
      name: job.name,
      lines: linesToCopy(fromJobId, visit).map(({ _id, name, attributes = {} }) => ({
        id: _id,
        code: lineCode(attributes),
        name,
        quantity: attributes.quantity,
        width_mm: attributes.width_mm,
        height_mm: attributes.height_mm,
        material: attributes.material,
        sided: attributes.sided,
        parts: linesOf(_id, visit).length || undefined,
        group: groups.find(({ key }) => key === attributes.group_key)?.name,
        steps: stepsOf(_id, visit).map(({ process }) => process.name),
        total: visit.role.prices ? (attributes.line_total ?? null) : undefined,
      })),
    };
  },

  "lines:copyFromJob": ({ jobId, fromJobId, lineIds, prices }, visit) => {
    refuseUnlessRunsJobs(visit, "to copy lines");
    const from = visit.get(entities, fromJobId);
    // The order is that of the page of the earlier job, whatever order lineIds has. IDs that are
    // cancelled or not on that job drop out, and the summary counts what is left.
    const lines = linesToCopy(fromJobId, visit).filter(({ _id }) => lineIds.includes(_id));
    const summary = `Copied ${counted(lines.length, "line")} from ${from.name}`;
    return visit.change({ entityId: jobId, summary, kind: "added" }, (records) => {
      // Taken before the copies are stored; read later, it would hold them too and they would be
      // listed twice below.
      const present = linesOnPage(jobId, records);
      const copies = lines.map(({ _id }) => {
        const line = getLine(records, _id);
        const product = productOf(line, records);
        // It was at the price of that job's customer.
        const product_instance = product && {
          ...line.attributes?.product_instance,
          priceVariantId: usualLevelId(product, jobId, records),
        };
        // The group goes because its key belongs to the other job. copyLine spreads these over the
        // old attributes, so an undefined value here does replace the old one.
        const copy = copyLine(records, visit, line, {
          parentId: jobId,
          attributes: { group_key: undefined, product_instance },
        });
        // Otherwise the copy keeps the price that came along with its attributes. It runs after
        // the copy has its new price level.
        if (prices === "today") priceLine(records, visit, copy);
        return copy;
      });
      // With three lines present and two copied, the copies get places 4 and 5. placeLines sets
      // only the place on the stored row, so a price set just before stays.
      placeLines(records, visit, [...present, ...copies]);
      return { added: copies.length, from: joined([codeOf(from), from.name], " ") };
    });
  },
} satisfies Partial<Answers<typeof linesCalls>>;

const linesToCopy = (jobId: string, visit: Visit) => linesOnPage(jobId, visit).filter((line) => !isCancelled(line));

const codeOf = (job: StoredEntity) => jobCode(codeParts(job)) || undefined;
