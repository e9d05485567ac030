import { linkedRecords, personText } from "../../../src/records/record-links";
import type { Instant } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { QUESTIONS, whatItKnows } from "./questions";
import { endOf, type Turn } from "./turns";

interface Context {
  /** What the assistant did last in this conversation. */
  last?: Turn;
  /** The job that the conversation is about. */
  jobId?: string;
}

/**
 * What the assistant does after a message, wherever it was written. Whatever is to be changed is changed at once. While
 * it is still at work on the last message, this one waits its turn.
 */
export function answerTo(message: string, visit: Visit, { last, jobId }: Context = {}): Turn {
  const startsAt: Instant = Math.max(visit.now, last ? endOf(last) : 0);
  const found = QUESTIONS.find(({ asked }) => asked.test(personText(message)));
  const question = found ? message : `${last?.toBeCompleted ?? ""} ${message}`.trim();
  const text = personText(question);
  const { answer } = QUESTIONS.find(({ asked }) => asked.test(text)) ?? { answer: whatItKnows };
  const steps = answer({ text, jobId: jobNamed(question, visit) ?? jobId, visit });
  return Array.isArray(steps) ? { startsAt, steps } : { startsAt, steps: [steps.asksBack], toBeCompleted: question };
}

/** By a link, or by its number. */
function jobNamed(question: string, { see, list }: Visit): string | undefined {
  const linked = linkedRecords(question).find(({ kind, id }) => kind === "project" && see(entities, id));
  if (linked) return linked.id;
  const numbers = [...question.matchAll(/\b[A-Z]{0,2}(\d{3,5})\b/g)].map(([, digits]) => Number(digits));
  return numbers.flatMap((number) => list(entities, { kind: "project", number }))[0]?._id;
}
