import { lineCode } from "../../../src/records/lines";
import { installAddressOf } from "../../../src/records/places";
import { jobCode } from "../../../src/records/status-words";
import { joined } from "../../../src/words/joined";
import type { Paper } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { settingsOf } from "../documents/settings";
import { addressOf, codeParts, customerOf, jobCalls } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { typeOf } from "../job-dates/date-types";
import { datesOf } from "../job-dates/dates-of-jobs";
import { whenOf } from "../job-dates/when-of";
import { activeLinesOf, linesToMake, type StoredLine } from "../lines/job-lines";
import { pieceOf } from "../lines/made";

/** What stands in double braces on a layout, each with a job's own words. */
function wordsOn(job: StoredEntity, visit: Visit): Record<string, string | undefined> {
  const dates = datesOf(job, visit).filter(({ done }) => !done);
  const waysOut = (["install", "delivery", "pickup"] as const).flatMap(
    (way) => dates.find(({ kind }) => kind === way) ?? [],
  );
  const next = waysOut.length ? waysOut : dates.slice(0, 1);
  const contacts = jobCalls["entities:installContacts"]({ jobId: job._id }, visit);
  const inWords = (line: StoredLine) => {
    const { name, size, material } = pieceOf(line, visit);
    return joined([`${line.attributes?.quantity ?? 1} x ${name}`, size, material], ", ");
  };
  return {
    name: job.name,
    number: jobCode(codeParts(job)),
    customer: customerOf(job, visit)?.name,
    address: installAddressOf(job.attributes, addressOf(visit.see(entities, job.venueId ?? ""))),
    when: next.map((date) => `${typeOf(date).label}: ${whenOf(date)}`).join("\n"),
    contacts: contacts.map(({ name, mobile }) => joined([name, mobile], ", ")).join("\n"),
    lines: activeLinesOf(job._id, visit)
      .map((line) => joined([lineCode(line.attributes), inWords(line)], ": "))
      .join("\n"),
    goods: linesToMake(job._id, visit).map(inWords).join("\n"),
  };
}

const FIELD = /\{\{(\w+)\}\}/g;

/**
 * A layout with a job's words in it: the heading, and a row for each line. Rows about what the job doesn't say are left out.
 * A job sheet has the code that opens the job, where the business wants that.
 */
export function printed(kind: string, html: string, job: StoredEntity, visit: Visit): Paper {
  const words = wordsOn(job, visit);
  const isSaid = (row: string) => {
    const fields = [...row.matchAll(FIELD)];
    return !fields.length || fields.some(([, field = ""]) => words[field]);
  };
  const [title = "", ...rows] = html
    .replace(/<[^>]*>/g, "")
    .split("\n")
    .filter(isSaid)
    .flatMap((row) => row.replace(FIELD, (_all, field: string) => words[field] ?? "").split("\n"));
  const hasCode = kind === "job_sheet" && settingsOf(visit).scanCode;
  return [title, rows.map((row) => [row]), hasCode ? job.number : undefined];
}
