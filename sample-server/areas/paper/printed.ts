import { installAddressOf } from "../../../src/records/places";
import { jobCode } from "../../../src/records/status-words";
import type { PaperRow } from "../../engine/small-pdf";
import type { Visit } from "../../engine/store";
import { addressOf, codeParts } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { activeLinesOf } from "../lines/job-lines";

/** The words of a layout with a job's in them: the heading, and a row for each line. */
export function printed(html: string, job: StoredEntity, visit: Visit): [title: string, rows: PaperRow[]] {
  const lines = activeLinesOf(job._id, visit).map(({ name, attributes }) => `${attributes?.quantity ?? 1} x ${name}`);
  const words: Record<string, string> = {
    name: job.name,
    number: jobCode(codeParts(job)),
    customer: visit.see(entities, job.parentId ?? "")?.name ?? "",
    address: installAddressOf(job.attributes, addressOf(visit.see(entities, job.venueId ?? ""))) ?? "",
    lines: lines.join("\n"),
  };
  const [title = "", ...rows] = html
    .replace(/<[^>]*>/g, "")
    .replace(/\{\{(\w+)\}\}/g, (_all, word: string) => words[word] ?? "")
    .split("\n");
  return [title, rows.map((row) => [row])];
}
