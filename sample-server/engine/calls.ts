import type { ArgChecks, RpcRequest, ServerCall } from "../../src/server-calls/call";
import { Refusal } from "./refusal";
import type { Visit } from "./store";

/** The body of a call, as it came. */
export type AskedCall = { [Member in keyof RpcRequest]?: unknown };

/** What `Answers` ties to each declaration; `checkArgs` has made sure of the arguments when it is called. */
type Answer = (args: object, visit: Visit) => unknown;

/** Calls by their paths, area by area. */
type ByArea<Call> = Record<string, Record<string, Call>>;

const byPath = <Call>(areas: ByArea<Call>) => new Map<unknown, Call>(Object.values(areas).flatMap(Object.entries));

/** Gives what answers a call that is asked exactly as it is declared, and refuses every other. */
export function answering(areas: ByArea<ServerCall>, answers: object) {
  const declared = byPath(areas);
  const answersTo = byPath(answers as ByArea<Answer>);
  return async ({ kind, path, args = {} }: AskedCall, visit: Visit): Promise<unknown> => {
    const [call, answer] = [declared.get(path), answersTo.get(path)];
    if (!call) throw new Refusal(404, `There is no call "${path}".`);
    if (kind !== call.kind) throw new Refusal(400, `"${path}" is a ${call.kind}, not a ${kind}.`);
    checkArgs(path, call.args, args);
    if (!answer) throw new Refusal(501, `The sample business doesn't answer "${path}" yet.`);
    return answer(args, visit);
  };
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
