/*
 * Fills in the lines of a proposal before the job exists: finds the material that a line's words
 * name, offers the steps of similar earlier work, and lists the open questions about the
 * materials. What the customer had before is gathered once and serves both the choice of a variant
 * and the questions. Nothing is written here; the settled lines go back to the caller.
 */
import type { MaterialQuestion, PastSteps, ProposalLine } from "../../../src/records/job-proposals";
import type { LineAttributes } from "../../../src/records/lines";
import { choiceName, defaultChoice, sizeKeyOf, valueLabel } from "../../../src/records/material-picks";
import type { MaterialType } from "../../../src/records/materials";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { fold } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { linesOf } from "../lines/job-lines";
import { allMaterials } from "../material-types/with-items";
import { asMadeBefore } from "../routes/suggestions";

/** Settling the lines of a job that isn't made yet. */
export const setUpCalls = {
  "jobs:setupLines": ({ customerId, lines }, visit) => {
    const types = allMaterials(visit).filter(({ archived }) => !archived);
    const past = pastMaterials(customerId, visit);
    const setUp = lines.map((line) => ({
      ...withMaterial(line, types, past),
      pastSteps: line.pastSkip ? null : pastSteps(line, visit),
    }));
    // Each material comes once, however many lines use it, so its questions aren't repeated.
    const used = types.filter(({ _id }) => setUp.some(({ materialTypeId }) => materialTypeId === _id));
    return { lines: setUp, materials: used.flatMap((type) => questionsAbout(type, past)) };
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

/** A material that a customer has had, with the job that it was for. */
interface PastMaterial {
  typeId: string;
  options: Record<string, string>;
  job: string;
}

/** The latest first. */
function pastMaterials(customerId: string | undefined, visit: Visit): PastMaterial[] {
  if (!customerId) return [];
  return visit
    .list(entities, { parentId: customerId, kind: "project" })
    .sort((one, other) => other.changedAt - one.changedAt)
    .flatMap((job) =>
      linesOf(job._id, visit).flatMap(({ attributes = {} }) => {
        // Only a line with both a type and its options can be offered again.
        const { material_type_id: typeId, material_options: options }: LineAttributes = attributes;
        return typeId && options ? [{ typeId, options, job: job.name }] : [];
      }),
    );
}

/**
 * The first match is the latest one, because pastMaterials sorts by changedAt.
 */
const lastOf = ({ _id }: MaterialType, past: PastMaterial[]) => past.find(({ typeId }) => typeId === _id);

/** The material that a line's words name, in the variant that they speak of; else as the customer had it last. */
function withMaterial(line: ProposalLine, types: MaterialType[], past: PastMaterial[]): ProposalLine {
  // "5 mm" is written apart as often as not.
  const said = ` ${fold(line.material ?? "").replace(/(\d) mm\b/g, "$1mm")} `;
  // The spaces around both texts make it match whole words, so 5mm isn't found in 15mm.
  const speaksOf = (words: string) => said.includes(` ${fold(words)} `);
  const type = types.find(({ name, names = [] }) => [name, ...names.map((other) => other.name)].some(speaksOf));
  // A material that was already settled is left alone, as is a line whose words name none.
  if (line.materialTypeId || !type) return line;
  const spoken = type.axes.flatMap((axis) => {
    const value = axis.values.find((one) => speaksOf(valueLabel(axis, one)));
    return value ? [[axis.key, value]] : [];
  });
  // Later entries win, so what the line says goes before what the customer had. If they had white
  // in 5mm and the line asks for 3mm, it stays white; what neither settles is left to
  // defaultChoice.
  const options = defaultChoice(type, { ...lastOf(type, past)?.options, ...Object.fromEntries(spoken) });
  return { ...line, material: choiceName(type, options), materialTypeId: type._id, materialOptions: options };
}

/**
 * When the job is made, addProposedLine looks the steps up again; the result here only tells it
 * whether to.
 */
function pastSteps({ name }: ProposalLine, visit: Visit): PastSteps | null {
  const made = asMadeBefore({ name }, visit);
  return made?.past ? { past: made.past, steps: made.steps } : null;
}

/** Sizes and thicknesses follow from the work; how it looks is for somebody to say. */
function questionsAbout(type: MaterialType, past: PastMaterial[]): MaterialQuestion[] {
  // Without an earlier order of this material, last and lastFrom stay undefined and only the
  // standard is offered.
  const last = lastOf(type, past);
  return type.axes
    .filter(({ key, unit }) => !unit && key !== sizeKeyOf(type))
    .map(({ key, values }) => ({
      typeId: type._id,
      axisKey: key,
      name: type.name,
      values,
      last: last?.options[key],
      lastFrom: last && `Last time, on ${last.job}`,
      standard: defaultChoice(type)[key],
    }));
}
