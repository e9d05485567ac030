import { callAreas } from "../../src/server-calls/all-calls";
import type { ArgChecks, ServerCall } from "../../src/server-calls/call";
import { allAreas } from "../areas/all-areas";
import { Refusal } from "./answers";
import type { Visit } from "./store";

/** The body of a call, as it came. */
export interface AskedCall {
  kind?: unknown;
  path?: unknown;
  args?: unknown;
}

const declared = new Map<unknown, ServerCall>(Object.values(callAreas).flatMap((area) => Object.entries(area)));

/** What `Answers` ties to each declaration; `checkArgs` has made sure of the arguments when it is called. */
type Answer = (args: object, visit: Visit) => unknown;
const answering = new Map<unknown, Answer>(
  Object.values(allAreas).flatMap((area) => Object.entries(area as Record<string, Answer>)),
);

/** Answers a call that is asked exactly as it is declared, and refuses every other. */
export async function answerCall({ kind, path, args = {} }: AskedCall, visit: Visit): Promise<unknown> {
  const call = declared.get(path);
  if (!call) throw new Refusal(404, `There is no call "${path}".`);
  if (kind !== call.kind) throw new Refusal(400, `"${path}" is a ${call.kind}, not a ${kind}.`);
  checkArgs(path, call.args, args);
  const answer = answering.get(path);
  if (!answer) throw new Refusal(501, `The sample business doesn't answer "${path}" yet.`);
  return answer(args, visit);
}

function checkArgs(path: unknown, checks: ArgChecks, args: unknown): asserts args is object {
  if (typeof args !== "object" || args === null || Array.isArray(args))
    throw new Refusal(400, `The arguments of "${path}" aren't a record.`);
  const unknown = Object.keys(args).find((name) => !Object.hasOwn(checks, name));
  if (unknown) throw new Refusal(400, `"${path}" takes no argument "${unknown}".`);
  for (const [name, check] of Object.entries(checks)) {
    const value: unknown = args[name as keyof typeof args];
    if (value === undefined) {
      if (typeof check === "function") throw new Refusal(400, `"${path}" needs the argument "${name}".`);
    } else if (!(typeof check === "function" ? check : check.optional)(value)) {
      throw new Refusal(400, `"${path}" can't take ${JSON.stringify(value)} as its "${name}".`);
    }
  }
}
