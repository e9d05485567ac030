import assert from "node:assert/strict";
import { describe, test } from "node:test";
import type { Response } from "playwright-core";
import { history } from "../sample-server/areas/timeline/tables";
import type { FaultSettings } from "../sample-server/engine/faults";
import { JOB_JOURNEYS } from "./job-journeys";
import { personWith } from "./person";
import { openPreview } from "./preview";

const { newPhone, openBusiness } = openPreview();

const CONDITIONS: Record<string, FaultSettings> = {
  "while every answer takes two seconds": { delay: 2000 },
  "while one call in five fails": { fail: [503, "drop before saving"], chance: 0.2 },
  "while one answer in five gets lost": { fail: "drop after saving", chance: 0.2 },
  "while sign-ins run out every few seconds": { tokenSeconds: 3 },
};

/** Each journey has a business of its own, so all may run at once. Those who only wait for answers do. */
const sideBySide = (count = 100) => ({ concurrency: count });

describe("a job's page", sideBySide(), () => {
  for (const [condition, faults] of Object.entries(CONDITIONS)) {
    describe(condition, sideBySide(faults.delay ? undefined : 3), () => {
      for (const [name, { as, go, changes }] of Object.entries(JOB_JOURNEYS)) {
        const walk = async () => {
          const { business, newPhone } = await openBusiness();
          const before = business.store.list(history).length;
          const phone = await newPhone({ as });
          business.faults.set(faults);
          await go(await personWith(phone));
          const made = business.store.list(history).slice(before);
          assert.deepEqual(made.map(({ summary }) => summary).sort(), changes().sort());
          await phone.context().close();
        };
        test(name, (t) =>
          walk().catch((error) => {
            // Where chance decides what goes wrong, a journey that fails gets a second draw, and the first is told.
            if (!faults.chance) throw error;
            t.diagnostic(`Failed at the first try: ${error.message}`);
            return walk();
          }),
        );
      }
    });
  }

  test("shows within ten seconds, without a tap, what another of the staff has changed", async () => {
    const [tom, dan] = [await newPhone({ as: "office" }), await newPhone({ as: "installer" })];
    await Promise.all([dan.waitForResponse(isLiveCheck), dan.goto("/jobs/job-1042")]);
    await dan.getByRole("button", { name: "Tick Install done" }).waitFor();
    await tom.goto("/jobs/job-1042");
    await tom.getByRole("button", { name: "Tick Install done" }).click();
    // The time of two answers comes on top.
    await dan.getByRole("button", { name: "Install is done" }).waitFor({ timeout: 11_000 });
  });
});

const isLiveCheck = (reply: Response) => Boolean(reply.request().postData()?.includes("live:state"));
