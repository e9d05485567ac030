import type { ServerCall } from "../../src/server-calls/call";
import type { Visit } from "./store";

/** A refusal with its status and the words that the app may show. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** For what only those may change who look after the jobs. */
export function refuseUnlessOffice({ role }: Visit): void {
  if (role.editJobs === false) throw new Refusal(403, "Ask the office to change this.");
}

/** What answers the calls of one area: one function a call, no more and no fewer. */
export type Answers<Area> = {
  [Path in keyof Area]: Area[Path] extends ServerCall<infer _Kind, infer Args, infer Answer>
    ? (args: Args, visit: Visit) => Answer | Promise<Answer>
    : never;
};
