import { isSided, type LineAttributes } from "../../../src/records/lines";
import { once } from "../../engine/business";
import { type SampleStep, usedIn } from "../entities/sample/line-kinds";
import { isOver, lineSeeds, sampleJobs } from "../entities/sample/lines";
import type { SampleJob } from "../entities/sample/sample-job";
import { sampleProcess } from "../processes/sample";
import { isBehind, type Point } from "./points";
import type { ProofState, StoredStep } from "./rows";
import { floorSteps } from "./sample-floor";

/** How far a line is: the last point that it has come to, and what has begun of the next step. */
interface Progress {
  point?: Point;
  /** Of the proof. */
  state?: ProofState;
  /** Some of the pieces are printed. */
  isPrinting?: boolean;
}

/** Where the lines of a job in production are up to, one after another. */
const IN_PRODUCTION: Progress[] = [
  { point: "approved", isPrinting: true },
  { point: "print_file", state: "to_check" },
  { point: "print_file", state: "with_customer" },
  { point: "printed" },
  { point: "approved" },
  {},
  { point: "print_file", state: "changes" },
  { point: "made" },
  { point: "made" },
  { point: "print_file" },
];

function progressOf(job: SampleJob, index: number): Progress {
  if (job.upTo) return { point: job.upTo };
  if (job.stage === "in_progress") return IN_PRODUCTION[((job.number ?? 0) + index) % IN_PRODUCTION.length] ?? {};
  return isOver(job) ? { point: "done" } : {};
}

/** Who does it, by the type of the process. */
const DONE_BY: Record<string, string> = { design: "office", artwork: "office", install: "installer" };

/** What is out of the ordinary about some steps. */
const ODD_STEPS: Record<string, Partial<StoredStep>> = {
  "step-1042-1-3": { note: "Hold the first one to the door before you print the rest." },
  "step-1042-5-5": { archived: true },
  "step-1042-8-5": { makes: 5 },
};

/** How the sample jobs' lines and parts are made, and what of it is done. */
export const sampleSteps = once((business): StoredStep[] => {
  const { at } = business;
  const odd = { ...ODD_STEPS, ...floorSteps(business) };
  const stepsOf = (itemId: string, made: SampleStep[], { sided }: LineAttributes, quantity: number, up: Progress) =>
    made.map((sample, index): StoredStep => {
      const { _id: processId, type = "", prints, sides } = sampleProcess(sample[0]);
      const isDone = up.point !== undefined && isBehind({ type, prints }, up.point);
      const _id = `${itemId.replace("line", "step")}-${index + 1}`;
      return {
        _id,
        itemId,
        processId,
        position: index + 1,
        materials: usedIn(sample),
        sided: sides && isSided(sided) ? sided : undefined,
        state: type === "print_file" && !isDone ? up.state : undefined,
        ...(isDone && { doneAt: at(index - 12, "11:00"), doneBy: DONE_BY[type] ?? "printer" }),
        qtyDone: prints && up.isPrinting ? Math.floor(quantity / 2) : undefined,
        ...odd[_id],
      };
    });
  return sampleJobs(business).flatMap((job) =>
    lineSeeds(job).flatMap(({ _id, key, index, quantity, kind, parts }) => {
      const up = progressOf(job, index);
      const attributes = { ...kind.attributes, ...job.oddLines?.[key]?.attributes };
      return [{ _id, steps: kind.steps ?? [], attributes }, ...parts].flatMap((made) =>
        stepsOf(made._id, made.steps, made.attributes, quantity, up),
      );
    }),
  );
});
