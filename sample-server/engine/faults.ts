import { type Check, flag, listOf, number, oneOf } from "../../src/server-calls/call";
import { Refusal } from "./refusal";

const MISHAPS = ["drop before saving", "drop after saving", "silence"] as const;

/** An error status, a dropped connection, or no answer at all. */
type Mishap = number | (typeof MISHAPS)[number];

/** What goes wrong, to try the app against it. */
export interface FaultSettings {
  /** Milliseconds that every answer takes longer. */
  delay?: number;
  /** What befalls the chosen requests; of several, now this and now that. */
  fail?: Mishap | Mishap[];
  /** Chooses one request in so many; left out, every one. */
  every?: number;
  /** Chooses at random, as bad signal does: 0.2 is one request in five. */
  chance?: number;
  /** Chooses by call or address: "entities:update", "/api/push". Left out, all of them. */
  paths?: string[];
  /** Stops choosing after so many. */
  times?: number;
  /** Every access token is refused, fresh ones too. */
  refuseTokens?: boolean;
  /** How long the access tokens given out from now on are good for. */
  tokenSeconds?: number;
}

const isMishap: Check<Mishap> = (value): value is Mishap => number(value) || oneOf(...MISHAPS)(value);

const CHECKS: { [Name in keyof FaultSettings]-?: Check<unknown> } = {
  delay: number,
  fail: (value): value is Mishap | Mishap[] => isMishap(value) || listOf(isMishap)(value),
  every: number,
  chance: number,
  paths: listOf((value): value is string => typeof value === "string"),
  times: number,
  refuseTokens: flag,
  tokenSeconds: number,
};

const refusal = (status: number) => Response.json({ error: "The sample server was told to fail." }, { status });

/** What stands before a server answers like this while the server is down. */
const brokenPage = (status: number) =>
  new Response(`<html><h1>${status}</h1>upstream connect error: ECONNREFUSED</html>`, {
    status,
    headers: { "content-type": "text/html" },
  });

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
    const { delay, fail = [] } = this.settings;
    if (delay) await new Promise((resolve) => setTimeout(resolve, delay));
    const mishaps = [fail].flat();
    const mishap = mishaps[this.failed % mishaps.length];
    if (!mishap || !this.chooses(path)) return answer();
    if (typeof mishap === "number") return mishap < 500 ? refusal(mishap) : brokenPage(mishap);
    if (mishap === "silence") return new Promise(() => {});
    if (mishap === "drop after saving") await answer();
    throw new Dropped();
  }

  private chooses(path: string): boolean {
    const { every = 1, chance = 1, paths, times = Number.POSITIVE_INFINITY } = this.settings;
    if ((paths && !paths.includes(path)) || Math.random() >= chance) return false;
    this.asked += 1;
    if (this.asked % every !== 0 || this.failed >= times) return false;
    this.failed += 1;
    return true;
  }
}
