import { createHash } from "node:crypto";
import { type Check, flag, listOf, number, oneOf, text } from "../../src/server-calls/call";
import { Refusal } from "./refusal";

const MISHAPS = ["drop before saving", "drop after saving", "empty after saving", "silence"] as const;

/** An error status, a dropped connection, a success that says nothing, or no answer at all. */
type Mishap = number | (typeof MISHAPS)[number];

/** What goes wrong, to try the app against it. */
export interface FaultSettings {
  /** Milliseconds that every answer takes longer. */
  delay?: number;
  /** Only the answers of these calls and addresses do; left out, all. */
  slow?: string[];
  /** How many of them one person can wait for at a time, as on a phone: the others stand in line. Left out, all. */
  connections?: number;
  /** What befalls the chosen requests; of several, now this and now that. */
  fail?: Mishap | Mishap[];
  /** Chooses one request in so many; left out, every one. */
  every?: number;
  /** Chooses here and there, as bad signal does: 0.2 is one request in five. */
  chance?: number;
  /** Another one has `chance` choose others. With the same, the same people meet the same each time. */
  seed?: string;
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
  slow: listOf(text),
  connections: number,
  fail: (value): value is Mishap | Mishap[] => isMishap(value) || listOf(isMishap)(value),
  every: number,
  chance: number,
  seed: text,
  paths: listOf(text),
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

/** What was made up for one upload or file alone, so it is another one each time. */
const MADE_UP = /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/g;

/** From 0 to 1, and always the same for the same words. */
const numberFor = (words: string) => createHash("sha256").update(words).digest().readUInt32BE() / 2 ** 32;

export class Faults {
  settings: FaultSettings = {};
  private asked = 0;
  private failed = 0;
  /** How often each of the staff has asked each call. */
  private readonly timesAsked = new Map<string, number>();
  /** When each connection of a person is free again. */
  private readonly freeAt = new Map<string, number[]>();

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
    this.timesAsked.clear();
    this.freeAt.clear();
  }

  /** Lets a request through to `answer`, or has it fail. */
  async around(path: string, staffId: string, answer: () => Promise<Response>): Promise<Response> {
    const mishap = this.mishapFor(path, staffId);
    const wait = this.waitFor(path, staffId);
    if (wait) await new Promise((resolve) => setTimeout(resolve, wait));
    if (!mishap) return answer();
    if (typeof mishap === "number") return mishap < 500 ? refusal(mishap) : brokenPage(mishap);
    if (mishap === "silence") return new Promise(() => {});
    if (mishap.endsWith("after saving")) await answer();
    if (mishap === "empty after saving") return new Response();
    throw new Dropped();
  }

  /** A request takes the connection that is free first. */
  private waitFor(path: string, staffId: string): number {
    const { connections, slow } = this.settings;
    const delay = slow && !slow.includes(path) ? 0 : (this.settings.delay ?? 0);
    if (!connections) return delay;
    const freeAt = this.freeAt.get(staffId) ?? Array.from({ length: connections }, () => 0);
    const next = freeAt.indexOf(Math.min(...freeAt));
    const end = Math.max(Date.now(), freeAt[next] ?? 0) + delay;
    this.freeAt.set(staffId, freeAt.with(next, end));
    return end - Date.now();
  }

  private mishapFor(path: string, staffId: string): Mishap | undefined {
    const { fail = [], every = 1, chance, paths, times = Number.POSITIVE_INFINITY } = this.settings;
    const mishaps = [fail].flat();
    if (paths && !paths.includes(path)) return undefined;
    const luck = chance === undefined ? undefined : this.luckOf(`${staffId} ${path.replace(MADE_UP, "")}`) / chance;
    if (luck !== undefined && luck >= 1) return undefined;
    this.asked += 1;
    if (this.asked % every !== 0 || this.failed >= times) return undefined;
    const turn = luck === undefined ? this.failed % mishaps.length : Math.floor(luck * mishaps.length);
    this.failed += 1;
    return mishaps[turn];
  }

  /**
   * A seed, the call, who asks it and how often they did decide, and nothing else: it doesn't matter which of two calls
   * comes first, nor how often others are asked meanwhile.
   */
  private luckOf(call: string): number {
    const times = (this.timesAsked.get(call) ?? 0) + 1;
    this.timesAsked.set(call, times);
    return numberFor(`${this.settings.seed} ${call} ${times}`);
  }
}
