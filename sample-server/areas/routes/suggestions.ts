/*
 * Suggests steps for lines in two ways: from the latest line of the same name on another job, or
 * from the materials and processes that the line's words name. Suggestions are worked out when
 * asked for and change nothing. What is stored is the answer to them: skipPast and keepSteps each
 * set a choice on the line, which fromPast and wordsCheck then read to leave it alone.
 */
import type { RouteSuggestion } from "../../../src/records/line-plans";
import { isCancelled, isWork, type LineAttributes } from "../../../src/records/lines";
import { jobCode } from "../../../src/records/status-words";
import type { routesCalls } from "../../../src/server-calls/routes";
import type { Answers } from "../../engine/answers";
import { fold } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import { entities } from "../entities/tables";
import { getLine, linesOf, type StoredLine } from "../lines/job-lines";
import { allMaterials } from "../material-types/with-items";
import type { StoredProcess } from "../processes/rows";
import { processes } from "../processes/tables";
import { choicesOn, setChoices } from "./choices";
import { ownStep } from "./line-material";
import { stepsAsPlanned, stepsOf } from "./line-steps";

/** What steps a line could get: as earlier ones were made, or as its words say. */
export const suggestionCalls = {
  "routes:fromPast": ({ jobId }, visit) => {
    // Only lines without any steps are offered some, so nothing that has been planned is replaced.
    const lines = linesOf(jobId, visit).filter(
      (line) => !isCancelled(line) && !isWork(line.name) && !stepsOf(line._id, visit).length,
    );
    return Object.fromEntries(
      lines.flatMap((line) => {
        const past = choicesOn(line._id, visit).notLikePast ? undefined : asMadeBefore(line, visit);
        return past ? [[line._id, past]] : [];
      }),
    );
  },

  "routes:skipPast": ({ itemId }, visit) => {
    const { name } = getLine(visit, itemId);
    visit.change(
      { entityId: itemId, summary: `Marked ${name} as not made like earlier ones`, kind: "steps" },
      (records) => setChoices(records, itemId, { notLikePast: true }),
    );
  },

  "routes:suggest": ({ itemId, ...words }, visit) =>
    fromWords(words, vocabulary(visit), getLine(visit, itemId).attributes),

  "routes:wordsCheck": ({ jobId }, visit) => {
    // Built once and shared by all lines of the job, so fromWords must not change it.
    const known = vocabulary(visit);
    return Object.fromEntries(
      linesOf(jobId, visit).flatMap(({ _id, name, stage, attributes = {} }) => {
        const printing = stepsOf(_id, visit).find(({ process }) => process.prints);
        // Nothing is reported once the print is done, the line is cancelled or somebody has marked
        // its steps as right.
        if (!printing || printing.step.doneAt || isCancelled({ stage }) || choicesOn(_id, visit).keepsSteps) return [];
        const { material, specification, sided }: LineAttributes = attributes;
        const suggestion = fromWords({ name, material, specification, sided }, known, attributes);
        const wanted = suggestion.steps.map(({ processId }) => visit.get(processes, processId));
        // Words that lead to no printer can't prove the present one wrong. A banner on the latex
        // printer whose words lead to the flatbed is reported.
        const isRight = !wanted.some(({ prints }) => prints) || wanted.some(({ _id }) => _id === printing.process._id);
        return isRight ? [] : [[_id, { suggestion, printing: printing.process.name }]];
      }),
    );
  },

  "routes:keepSteps": ({ itemId }, visit) => {
    const { name } = getLine(visit, itemId);
    visit.change({ entityId: itemId, summary: `Marked the steps of ${name} as right`, kind: "steps" }, (records) =>
      setChoices(records, itemId, { keepsSteps: true }),
    );
  },
} satisfies Partial<Answers<typeof routesCalls>>;

/** The steps of the latest line of the same name on another job. */
export function asMadeBefore(
  line: Pick<StoredLine, "name" | "parentId" | "attributes">,
  visit: Visit,
): RouteSuggestion | undefined {
  // Names have to be equal, and the job changed last comes first; a job with no time of change
  // counts as 0 and goes to the end.
  const alike = visit
    .list(entities, { name: line.name, kind: "item" })
    .filter(({ parentId }) => parentId !== line.parentId)
    .map((past) => ({ past, steps: stepsOf(past._id, visit), job: visit.see(entities, past.parentId ?? "") }))
    .filter(({ steps, job }) => steps.length && job?.kind === "project")
    // What was made on a machine that is gone can't be made like that again.
    .filter(({ steps }) => !steps.some(({ process }) => process.archived))
    .sort((one, other) => (other.job?.changedAt ?? 0) - (one.job?.changedAt ?? 0));
  const [latest] = alike;
  if (!latest?.job) return undefined;
  const types = allMaterials(visit);
  // Taken as planned, so stock that the floor used instead that one time isn't passed on.
  const ofPast = stepsAsPlanned(latest.past._id, visit);
  const [now, before]: (LineAttributes | undefined)[] = [line.attributes, latest.past.attributes];
  // What this line doesn't say is offered as it was then.
  const wanted = { ...(now?.material ? now : before), sided: now?.sided ?? before?.sided };
  // Say the line names no material but is single-sided: it gets the earlier line's material with
  // its own single side.
  return {
    steps: ofPast.map((step) => {
      const own = ownStep(step, ofPast, wanted);
      const materials = own.materials.map((used) => ({
        ...used,
        name: types.find(({ _id }) => _id === used.material_type_id)?.name,
      }));
      return { ...own, name: visit.get(processes, step.processId).name, materials };
    }),
    why: [],
    past: {
      lineId: latest.past._id,
      times: alike.length,
      name: latest.past.name,
      job: [jobCode(codeParts(latest.job)), latest.job.name].join(" "),
    },
  };
}

interface LineWords {
  name: string;
  material?: string;
  specification?: string;
  sided?: string;
}

/** What the words on a line can name. */
const vocabulary = (visit: Visit) => ({
  materials: allMaterials(visit)
    .filter(({ archived }) => !archived)
    .map((type) => ({ type, names: [type, ...(type.names ?? [])].map(({ name }) => fold(name)) })),
  processes: visit.list(processes, { type: "production" }).filter(({ archived }) => !archived),
});

/** The material that is named prints on its machine, and each further step is one that the words speak of. */
function fromWords(
  { name, material = "", specification = "", sided }: LineWords,
  known: ReturnType<typeof vocabulary>,
  picked: LineAttributes = {},
): RouteSuggestion {
  const said = fold(`${material} ${name} ${specification}`);
  // A name counts wherever it occurs in the words, and the first type in the list that fits is
  // taken.
  const type = known.materials.find(({ names }) => names.some((word) => said.includes(word)))?.type;
  // Without a known material nothing is suggested, even if the words speak of laminating or
  // cutting.
  if (!type) return { steps: [], why: [] };
  // Options such as a thickness belong to one type, so they are dropped when the words name a type
  // other than the one picked.
  const options = type._id === picked.material_type_id ? picked.material_options : undefined;
  const inUse = known.processes;
  // Sides of "none" mean that nothing is printed. Otherwise it is the first printer in the list
  // that takes the material.
  const printer = sided === "none" ? undefined : inUse.find((one) => one.prints && one.materials?.includes(type._id));
  const others = inUse.filter((one) => !one.prints && isSpokenOf(one, said));
  // A missing printer falls out here. The result is a new array, so the sort below leaves the
  // shared vocabulary as it is.
  const used = [printer, ...others].flatMap((process) => process ?? []);
  // The material goes on whichever step comes first after sorting, and the later ones get none.
  // With no printer, that is the first of the other steps.
  return {
    steps: used
      .sort((one, other) => one.position - other.position)
      .map((process, index) => ({
        processId: process._id,
        name: process.name,
        materials: index ? [] : [{ name: type.name, material_type_id: type._id, options }],
        sided: process.prints && (sided === "single" || sided === "double") ? sided : undefined,
      })),
    why: [`its material, ${type.name}`, ...others.map((process) => `its words for “${process.name}”`)],
  };
}

/** "Laminate" is spoken of in "printed and laminated". */
function isSpokenOf({ name }: StoredProcess, said: string): boolean {
  // The first word of the process counts, by its first four letters: "lami" is how "laminated"
  // begins. A shorter word is used whole, so "cut" also finds "cutting".
  const [word = ""] = fold(name).split(" ");
  return said.split(" ").some((other) => other.startsWith(word.slice(0, 4)));
}
