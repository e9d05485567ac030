/*
 * Walks a job's billing down to the cent, an issue that is refused at first, an office view that
 * can issue nothing, and a printer whose app must ask for no prices. The first three read the
 * money tab through atMoney, which turns its three sums into one text to wait for. Under journeys'
 * slow answers and failing calls an action given to until may run more than once. The history is
 * then compared entry by entry, so a payment recorded twice would fail the walk.
 */
import assert from "node:assert/strict";
import { journeys } from "./journeys";
import type { Person } from "./person";

/** Opens a job's money, and gives how its bills stand there. */
async function atMoney({ phone, words }: Person, job: string) {
  await phone.goto(`/jobs/${job}?tab=money`);
  // One text holds all three sums, so a new billed sum beside an old paid one does not pass.
  return (billed: string, paid: string, left: string) =>
    words(`Billed ${billed} · Paid ${paid} · Left to bill ${left}`);
}

journeys("a job's invoices", {
  "the owner bills the deposit and the rest, and is paid to the cent": {
    as: "owner",
    async go(person) {
      const { exactly, find, sees, taps, types, until, words } = person;
      const stands = await atMoney(person, "job-1049");
      // A failed try may leave the form open, so the opening tap is skipped while Record shows.
      // Without an amount the form's own is kept, and the sums expected below show it to be all
      // that is owing.
      const pays = async (amount?: string) => {
        if (!(await exactly("Record").isVisible())) await taps("Record a payment");
        if (amount) await types("Amount paid (inc GST)", amount);
        await taps(exactly("Record"));
      };
      await sees(words("$2,344.36").first());
      const issue = () => taps("Issue invoice", "Issue invoice");
      await until(stands("$703.31", "$0.00", "$1,641.05"), issue);
      await until(stands("$703.31", "$703.31", "$1,641.05"), () => pays());

      await until(words("JI1049-2 is a draft."), () => taps("New invoice", "Final invoice ($1,641.05)"));
      await until(stands("$2,344.36", "$703.31", "$0.00"), issue);
      // A part payment: 703.31 + 1,000.01 = 1,703.32 paid, and 1,641.05 - 1,000.01 = 641.04 still
      // owing, which the last pays() settles.
      await until(stands("$2,344.36", "$1,703.32", "$0.00"), () => pays("$1,000.01"));
      await sees(words("$1,000.01 paid · $641.04 owing"));
      // The figures may show before the form has heard, and closed.
      await sees("Record a payment");
      await until(stands("$2,344.36", "$2,344.36", "$0.00"), () => pays());
      await sees(words("Nothing: it's all paid"));
      await find("Record a payment").waitFor({ state: "hidden" });
    },
    changes: () => [
      "Issued JI1049",
      "Issued JI1049-2",
      "Recorded a payment for JI1049",
      "Recorded a payment for JI1049-2",
      "Recorded a payment for JI1049-2",
      "Started a final invoice",
    ],
  },

  "the owner's invoice is refused for a line without a price, then since the job has changed": {
    as: "owner",
    async go(person) {
      const { phone, exactly, saves, taps, until, words } = person;
      await phone.goto("/jobs/job-1031?tab=items");
      await taps(exactly("Add"), "Type a line in");
      await saves({ "What is it?": "Spare stand" }, "Spare stand", "Add line");
      const stands = await atMoney(person, "job-1031");
      const issue = ["Issue invoice", "Issue again", "Issue anyway"];
      await until(words("Spare stand"), () => taps(...issue, "Bring up to date"));
      await until(stands("$3,118.50", "$1,559.25", "$0.00"), () => taps(...issue));
    },
    changes: () => ["Added Spare stand", "Brought JI1031-2 up to date", "Issued JI1031-2"],
  },

  "the office sees the money, and can issue nothing": {
    as: "office",
    async go(person) {
      const { find, sees, words } = person;
      const stands = await atMoney(person, "job-1030");
      await sees(stands("$351.12", "$351.12", "$351.12"));
      await sees(words("Only owners and admins do invoices and payments."));
      await sees("Print draft");
      // isVisible answers at once, without waiting, so the three sees above must come first: on a
      // page still loading every action would be missing.
      for (const action of ["Issue invoice", "Delete draft", "New invoice", "Send from Zovri", "Take off the"])
        assert.equal(await find(action).isVisible(), false, action);
    },
    changes: () => [],
  },

  "the printer is asked for nothing with a price": {
    as: "printer",
    async go({ phone, sees, title }) {
      const asked: string[] = [];
      // Listens before the first page opens, or its earliest calls would go unchecked. A request
      // without a body counts as empty text.
      phone.on("request", (request) => asked.push(request.postData() ?? ""));
      for (const tab of ["money", "costs", "files"]) {
        await phone.goto(`/jobs/job-1042?tab=${tab}`);
        await sees(title(/Brightwater Cafe/));
        // Late calls of one tab must be in the list before the next tab replaces it.
        await phone.waitForLoadState("networkidle");
      }
      const priced = /invoices:|lines:totals|pricing:marginForProject|quotes:forProject/;
      assert.deepEqual(
        asked.filter((words) => priced.test(words)),
        [],
      );
    },
    changes: () => [],
  },
});
