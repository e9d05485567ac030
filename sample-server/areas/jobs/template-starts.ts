/*
 * Makes a proposal from a template and, later, a job from the same template. The proposal reports
 * which required blanks lack an answer and which counts don't fit, and carries the answers and
 * choices back for the start to work from. The start reads the template anew, adds the job, then
 * its lines with their parts and steps, and lastly the dates if a day was given. Both use filled
 * and countOf, so names and counts come out alike.
 */
import type { BlankField, JobProposal, LineChoice, ProposalLine } from "../../../src/records/job-proposals";
import { type LineAttributes, pieces } from "../../../src/records/lines";
import { type Day, isDay } from "../../../src/records/time";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { copySteps } from "../routes/line-steps";
import { copied } from "./copies";
import { copyDates } from "./dates-plan";
import { addJob } from "./new-job";
import { jobTemplates } from "./tables";
import type { StoredTemplate, TemplateLine } from "./template-rows";

/** What was said when a job was to be started from a template. */
interface Said {
  templateId: string;
  /**
   * By the name of the blank, not its key.
   */
  answers?: Record<string, string>;
  /**
   * By the _id of the template line, which asProposed gives out as the key.
   */
  choices?: Record<string, LineChoice>;
  when?: string;
}

/** Starting a job from a template. The proposal brings back what was said, so that the job is made from the same. */
export const templateStartCalls = {
  "jobs:templateProposal": (said, visit): JobProposal & Said => {
    const template = visit.get(jobTemplates, said.templateId);
    const { blanks } = template;
    const lines = linesOf(template).map(asProposed);
    // Among these is templateId, by which isFromTemplate later knows the proposal.
    return {
      ...said,
      name: filled(template.name, template, said),
      customerId: template.customerId,
      lines,
      ...(blanks ? { blankFields: blanks } : { blanks: blanksIn(template) }),
      missing: (blanks ?? []).filter((blank) => blank.required && !answerTo(blank, said)).map(({ label }) => label),
      choiceProblems: lines.flatMap((line) => whatIsWrong(line, said) ?? []),
    };
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

export const isFromTemplate = (proposal: JobProposal): proposal is JobProposal & Said => "templateId" in proposal;

export function startFromTemplate(
  said: Said,
  { name, customerId }: Pick<ArgsOf<"jobs:startFromProposal">, "name" | "customerId">,
  visit: Visit,
) {
  const template = visit.get(jobTemplates, said.templateId);
  const { venueId, zoneId } = template;
  const { when } = said;
  // Refused before the change opens, so a bad day leaves no job behind.
  if (when && !isDay(when)) throw new Refusal(422, `There is no day ${when}.`);
  const jobName = name?.trim() || filled(template.name, template, said);
  return visit.change({ summary: `Started ${jobName} from a template`, kind: "created" }, (records) => {
    const job = { name: jobName, stage: "quoting", parentId: customerId ?? undefined, venueId, zoneId };
    const { _id: entityId } = addJob(records, visit, job);
    addLines(records, visit, template, said, entityId);
    if (when) copyDates(records, visit, visit.get(entities, template.fromJobId), entityId, when as Day);
    return { entityId };
  });
}

/**
 * Spaces just inside the braces don't count: { month } and {month} are the same blank. Braces
 * can't be nested or run over a line break.
 */
const BLANK = /\{\s*([^{}\r\n]+?)\s*\}/g;

/** Its lines without their parts. */
const linesOf = ({ lines, fromJobId }: StoredTemplate) => lines.filter(({ parentId }) => parentId === fromJobId);

/** The blanks that nothing more is known of. */
const blanksIn = ({ name, lines }: StoredTemplate): string[] => [
  ...new Set(
    [name, ...lines.map((line) => line.name)].flatMap((text) => [...text.matchAll(BLANK)].map((m) => m[1] ?? "")),
  ),
];

/**
 * An answer of nothing but spaces counts as none and gives way to the default: {season} menu
 * windows then becomes Summer menu windows.
 */
const answerTo = ({ name, default: usual }: Pick<BlankField, "name" | "default">, { answers }: Said) =>
  answers?.[name]?.trim() || usual;

/** The text with the answers in its blanks; those without one stay. */
const filled = (text: string, { blanks = [] }: Pick<StoredTemplate, "blanks">, said: Said): string =>
  text.replace(BLANK, (blank, name) => answerTo(blanks.find((one) => one.name === name) ?? { name }, said) ?? blank);

const asProposed = ({ _id: key, name, attributes, asks }: TemplateLine): ProposalLine => ({
  key,
  name,
  quantity: attributes?.quantity as number | undefined,
  ...asks,
});

/** How many of a line go on the job: nothing for an extra that nobody wants, null where it must still be said. */
function countOf({ key, optional, ticked, quantityMode, quantity = 1 }: ProposalLine, { choices }: Said) {
  const choice = choices?.[key ?? ""];
  // An explicit yes or no goes before the tick, so a ticked extra can be turned down.
  if (optional && !(choice?.include ?? ticked)) return undefined;
  // A chosen count of null is passed on rather than replaced by the usual one, so that whatIsWrong
  // asks for it. Where the mode isn't chosen, a count that was given is ignored.
  return quantityMode === "chosen" && choice?.quantity !== undefined ? choice.quantity : quantity;
}

function whatIsWrong(line: ProposalLine, said: Said): string | undefined {
  const { name, minQuantity, maxQuantity } = line;
  const count = countOf(line, said);
  if (count === undefined) return undefined;
  if (count === null || count < 0) return `Say how many of ${name}`;
  if (minQuantity && count < minQuantity) return `${name}: at least ${minQuantity}`;
  if (maxQuantity && count > maxQuantity) return `${name}: at most ${maxQuantity}`;
  return undefined;
}

function addLines(records: Writer, { now }: Visit, template: StoredTemplate, said: Said, jobId: string): void {
  const add = (line: TemplateLine, parentId: string, times: number, place?: LineAttributes) => {
    // The questions and the status stay off the new line, and its stage is cleared below.
    const { asks: _asks, status: _status, attributes = {}, ...record } = line;
    const quantity = pieces({ attributes }) * times;
    // Only a total other than 0 is multiplied; otherwise what copied returns stands.
    const total = Number(attributes.line_total ?? 0);
    const { _id } = records.add(entities, {
      ...record,
      _id: records.newId("line"),
      name: filled(line.name, template, said),
      parentId,
      stage: undefined,
      attributes: { ...copied(attributes), ...place, quantity, ...(total && { line_total: total * times }) },
      changedAt: now,
    });
    // The template keeps the ids of the lines on its job, so the steps are taken from there.
    copySteps(records, line._id, _id);
    // Parts hang under the new line and grow by the same factor.
    for (const part of template.lines.filter((one) => one.parentId === line._id)) add(part, _id, times);
  };
  const wanted = linesOf(template).flatMap((line) => {
    const count = countOf(asProposed(line), said);
    // The count becomes a factor against the template's own pieces. 6 wanted of a line with 4
    // gives 1.5, so a total of 200 turns into 300 and a part with 8 pieces gets 12. A count of 0
    // drops the line with its parts.
    return count ? { line, times: count / pieces(line) } : [];
  });
  // Numbered after the unwanted ones are gone: if the second of three is left out, the others get
  // 01 and 02.
  for (const [n, { line, times }] of wanted.entries())
    add(line, jobId, times, { item_code: String(n + 1).padStart(2, "0"), line_order: n + 1 });
}
