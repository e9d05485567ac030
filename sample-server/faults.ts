import { type Check, flag, listOf, number, oneOf } from "../src/server-calls/call";
import { Refusal } from "./answers";

const MISHAPS = ["drop before saving", "drop after saving", "silence"] as const;

/** What goes wrong, to try the app against it. */
export interface FaultSettings {
  /** Milliseconds that every answer takes longer. */
  delay?: number;
  /** What befalls the chosen requests: an error status, a dropped connection, or no answer at all. */
  fail?: number | (typeof MISHAPS)[number];
  /** Chooses one request in so many; left out, every one. */
  every?: number;
  /** Chooses by call or address: "entities:update", "/api/push". Left out, all of them. */
  paths?: string[];
  /** Stops choosing after so many. */
  times?: number;
  /** Every access token is refused, fresh ones too. */
  refuseTokens?: boolean;
  /** How long the access tokens given out from now on are good for. */
  tokenSeconds?: number;
}

const isFailure: Check<NonNullable<FaultSettings["fail"]>> = (value): value is NonNullable<FaultSettings["fail"]> =>
  number(value) || oneOf(...MISHAPS)(value);

const CHECKS: { [Name in keyof FaultSettings]-?: Check<unknown> } = {
  delay: number,
  fail: isFailure,
  every: number,
  paths: listOf((value): value is string => typeof value === "string"),
  times: number,
  refuseTokens: flag,
  tokenSeconds: number,
};

/** The connection ends without an answer. */
export class Dropped extends Error {}

export class Faults {
  settings: FaultSettings = {};
  private asked = 0;
  private failed = 0;

  /** Puts these faults in the place of the ones before; without any, all is well again. */
  set(settings: FaultSettings = {}): void {
    for (const [name, value] of Object.entries(settings)) {
      const check = CHECKS[name as keyof FaultSettings];
      if (!check) throw new Refusal(400, `There is no fault "${name}".`);
      if (value !== undefined && !check(value)) throw new Refusal(400, `"${name}" can't be ${JSON.stringify(value)}.`);
    }
    this.settings = settings;
    this.asked = 0;
    this.failed = 0;
  }

  /** Lets a request through to `answer`, or has it fail. */
  async around(path: string, answer: () => Promise<Response>): Promise<Response> {
    const { delay, fail } = this.settings;
    if (delay) await new Promise((resolve) => setTimeout(resolve, delay));
    if (!fail || !this.chooses(path)) return answer();
    if (typeof fail === "number")
      return Response.json({ error: "The sample server was told to fail." }, { status: fail });
    if (fail === "silence") return new Promise(() => {});
    if (fail === "drop after saving") await answer();
    throw new Dropped();
  }

  private chooses(path: string): boolean {
    const { every = 1, paths, times = Number.POSITIVE_INFINITY } = this.settings;
    if (paths && !paths.includes(path)) return false;
    this.asked += 1;
    if (this.asked % every !== 0 || this.failed >= times) return false;
    this.failed += 1;
    return true;
  }
}
