import assert from "node:assert/strict";
import { describe, test } from "node:test";
import type { StaffKey } from "../sample-server/areas/orgs/staff";
import { history } from "../sample-server/areas/timeline/tables";
import type { FaultSettings } from "../sample-server/engine/faults";
import { type Person, personWith } from "./person";
import { openPreview } from "./preview";

/** What somebody of the staff does from day to day, over several screens. */
interface Journey {
  as: StaffKey;
  /** Those who have the app open at the same time. */
  beside?: StaffKey[];
  go: (person: Person, ...beside: Person[]) => Promise<void>;
  /** What the business's history says of it afterwards. */
  changes: () => string[];
}

/** Decides which calls fail on a walk, so that a failed one can be walked again. */
const SEED = process.env.JOURNEYS_SEED ?? "1";

/** What makes a walk hard. */
const CONDITIONS: Record<string, FaultSettings> = {
  // A phone asks a server for no more than five things at a time; whatever else it wants waits for them.
  "while every answer takes two seconds, and sign-ins soon run out": { delay: 2000, connections: 5, tokenSeconds: 10 },
  [`while one call in four fails, or its answer gets lost (--seed ${SEED})`]: {
    fail: ["drop after saving", 503, "drop after saving", "drop before saving"],
    chance: 0.25,
  },
};

/** Ends a walk that goes in circles, in milliseconds. Most of it is for slow machines. */
const LONGEST_WALK = 1_200_000;

/** Has each journey walked under every condition: whatever the signal, it ends the same. */
export function journeys(subject: string, all: Record<string, Journey>): void {
  const { openBusiness } = openPreview();

  async function walk(name: string, { as, beside = [], go, changes }: Journey, faults: FaultSettings) {
    // With a business of its own, a walk bothers no other one.
    const { business, newPhone } = await openBusiness();
    const before = business.store.list(history).length;
    const begun = changes();
    const made = () =>
      business.store
        .list(history)
        .slice(before)
        .map(({ summary }) => summary);
    // Loading the code of every screen with each page would cost more than all that is done on a walk.
    const phoneOf = (key: StaffKey) => newPhone({ as: key, savesData: true });
    const phone = await phoneOf(as);
    const others = await Promise.all(beside.map(phoneOf));
    business.faults.set({ ...faults, seed: name });
    const people = await Promise.all(others.map((other) => personWith(other, made)));
    await go(await personWith(phone, made), ...people).catch(async (cause) => {
      const path = `build/journeys/${name.replace(/\W+/g, "-")}.png`;
      await phone.screenshot({ path });
      throw new Error(`The phone shows ${path}`, { cause });
    });
    const ended = changes();
    // What shows at once may still be on its way: the app reads afresh before it sends some changes.
    for (let waited = 0; made().length < ended.length && waited < 20_000; waited += 100)
      await phone.waitForTimeout(100);
    const told = made().sort();
    // Over midnight, what is called today depends on when it was done.
    const wanted = begun.map((summary, place) => (told.includes(summary) ? summary : ended[place]));
    assert.deepEqual(told, wanted.sort());
    for (const one of [phone, ...others]) await one.context().close();
  }

  // All at once: a phone waits for answers most of the time, or for the next try, and hardly needs a processor then.
  describe(subject, { concurrency: true }, () => {
    for (const [condition, faults] of Object.entries(CONDITIONS)) {
      describe(condition, { concurrency: true }, () => {
        for (const [name, journey] of Object.entries(all))
          test(name, { timeout: LONGEST_WALK }, () => walk(`${name} ${condition}`, journey, faults));
      });
    }
  });
}
