import type { RecordCardItem } from "../../../src/records/assistant-events";
import type { Instant } from "../../../src/records/time";

/** A record that the assistant shows, with its name for conversations that know no cards. */
export interface ShownRecord extends RecordCardItem {
  label: string;
}

interface MadePicture {
  fileId: string;
  url: string;
  name: string;
  width: number;
  height: number;
}

/** One thing that the assistant does in a turn, and how many milliseconds it takes. */
export type Step = { takes: number } & (
  | { does: "say"; text: string }
  | { does: "show"; title?: string; records: ShownRecord[] }
  /** Looks something up or changes it; people see only that it is at it. */
  | { does: "use"; tool: string }
  | { does: "show money"; jobId: string }
  | { does: "draw"; picture: MadePicture }
  /** Ends the turn. */
  | { does: "fail"; why: string }
);

/** What the assistant does after a message. It is worked out at once; how far it has come follows from the time. */
export interface Turn {
  startsAt: Instant;
  steps: Step[];
  /** The question that the assistant has asked something back about. */
  toBeCompleted?: string;
}

export type TimedStep = Step & { from: Instant; until: Instant };

export function timedSteps({ startsAt, steps }: Turn): TimedStep[] {
  let until = startsAt;
  return steps.map((step) => {
    const from = until;
    until += step.takes;
    return { ...step, from, until };
  });
}

export const endOf = ({ startsAt, steps }: Turn): Instant => steps.reduce((at, { takes }) => at + takes, startsAt);

/** The steps that have begun by now. */
export const stepsBy = (turn: Turn, now: Instant): TimedStep[] => timedSteps(turn).filter(({ from }) => from <= now);

/** Stops it where it is. */
export const stoppedAt = (turn: Turn, now: Instant): Turn => ({
  ...turn,
  steps: timedSteps(turn).flatMap(({ from: _from, until, ...step }) => (until <= now ? step : [])),
});

const WORDS_TAKE = 600;

export const say = (text: string, takes = WORDS_TAKE): Step => ({ does: "say", text, takes });
export const use = (tool: string, takes = 900): Step => ({ does: "use", tool, takes });
export const show = (records: ShownRecord[], title?: string): Step => ({ does: "show", records, title, takes: 0 });
