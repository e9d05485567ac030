import type { Process } from "../../../src/records/processes";
import type { Business } from "../../engine/business";
import type { SampleJob } from "../entities/sample/jobs";
import { isOver, lineSeeds, sampleJobs } from "../entities/sample/lines";
import { sampleProcesses } from "../processes/sample";
import { isBehind, type Point } from "./points";
import type { ProofState, StoredStep } from "./rows";

const PROCESSES = new Map(sampleProcesses().map((process) => [process._id, process]));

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

function progressOf(job: SampleJob, place: number): Progress {
  if (job.stage === "in_progress") return IN_PRODUCTION[((job.number ?? 0) + place) % IN_PRODUCTION.length] ?? {};
  return isOver(job) ? { point: "done" } : {};
}

/** Who does it, by the type of the process. */
const DONE_BY: Record<string, string> = { design: "office", artwork: "office", install: "installer" };

/** How the sample jobs' lines and parts are made, and what of it is done. */
export const sampleSteps = ({ at, ...business }: Business): StoredStep[] => {
  const stepsOf = (itemId: string, made: [process: string, material?: string][], quantity: number, up: Progress) =>
    made.map(([key, material], place): StoredStep => {
      const processId = `process-${key}`;
      const { type = "", prints, sides } = PROCESSES.get(processId) as Process;
      const isDone = up.point !== undefined && isBehind({ type, prints }, up.point);
      return {
        _id: `${itemId.replace("line", "step")}-${place + 1}`,
        ...{ itemId, processId, position: place + 1 },
        materials: material ? [{ material_type_id: `material-${material}` }] : [],
        sided: sides ? "single" : undefined,
        state: type === "print_file" && !isDone ? up.state : undefined,
        ...(isDone && { doneAt: at(place - 12, "11:00"), doneBy: DONE_BY[type] ?? "printer" }),
        qtyDone: prints && up.isPrinting ? Math.floor(quantity / 2) : undefined,
      };
    });
  return sampleJobs({ at, ...business }).flatMap((job) =>
    lineSeeds(job).flatMap(({ _id, place, quantity, kind, parts }) => {
      const up = progressOf(job, place);
      return [{ _id, steps: kind.steps ?? [] }, ...parts].flatMap((made) =>
        stepsOf(made._id, made.steps, quantity, up),
      );
    }),
  );
};
