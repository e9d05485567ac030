/*
 * Takes a quote from sent to accepted as the owner, and listens to what a printer's phone asks the
 * server for while a job's files are open. In the first walk the quote's own button serves as the
 * sign of each step, because its name tells how the quote stands.
 */
import assert from "node:assert/strict";
import { journeys } from "./journeys";

journeys("a job's money", {
  "the owner takes a job from its quote to a yes": {
    as: "owner",
    async go({ phone, exactly, saves, taps, until }) {
      // `quote("Waiting to hear")` looks for a name that fits /^Q1071, .*Waiting to hear/. It has
      // to be a locator: in a plain string `find` would escape the ".*" and look for those very
      // signs.
      const quote = (becomes: string) => phone.getByRole("button", { name: new RegExp(`^Q1071, .*${becomes}`) });
      await phone.goto("/jobs/job-1071?tab=money");
      await until(quote("Waiting to hear"), async () => {
        // A try that got through without an answer shows in the list.
        if (!(await quote("Waiting to hear").isVisible())) await taps("Send quote", "Just mark it as sent");
      });
      await taps(quote("Waiting to hear"), "Mark accepted");
      const yes = { "Who said yes (optional)": "Ruth Okonjo", "Their order number (optional)": "RC 4410" };
      // A plain string would also fit a button whose name merely begins with "Mark accepted".
      await saves(yes, quote("Accepted .* by Ruth Okonjo"), exactly("Mark accepted"));
    },
    changes: () => ["Marked Q1071 as accepted", "Sent quote Q1071"],
  },

  "a printer finds the job sheet, and nothing with a price is asked for": {
    as: "printer",
    async go({ phone, sees }) {
      const asked: string[] = [];
      // Listening starts before the visit, so the requests of the first load are in the list too.
      phone.on("request", (request) => asked.push(request.postData() ?? ""));
      await phone.goto("/jobs/job-1042?tab=files");
      await sees("Job sheet");
      await sees("Packing list");
      // Comparing with an empty list, not a count, makes a failure print the requests that were
      // wrong.
      assert.deepEqual(
        asked.filter((words) => /quotes:forProject|invoices:|lines:totals|marginForProject/.test(words)),
        [],
      );
    },
    changes: () => [],
  },
});
