/*
 * Walks changes to the lines of one job: grouping, cancelling, copying and ticking. As a lost
 * answer can hide a change that was saved, the retried actions look at the list before they tap
 * again.
 */
import { journeys } from "./journeys";

const ITEMS = "/jobs/job-1082?tab=items";

journeys("a job's lines", {
  "the office puts a line under a heading, cancels it and brings it back": {
    as: "office",
    async go({ phone, exactly, find, saves, taps, until }) {
      const more = "More for A-frame";
      const live = "05, A-frame, 2 ×";
      const cancelled = "05, A-frame, cancelled";
      await phone.goto(ITEMS);
      await taps(exactly("Add"), "A group");
      await saves({ "A heading for some of the lines": "Terrace" }, "Terrace, 0 lines", "Save");
      await until("Terrace, 1 line", () => taps(more, "Move to a group…", "Terrace"));
      // What was saved may show a little later, and then the menu has the other of the two.
      await until(cancelled, async () => {
        await taps(more);
        // With the line already cancelled, the open menu has nothing to cancel, so this try ends
        // here and until looks again.
        if (await find(live).isVisible()) await taps("Cancel this line", "Cancel line");
      });
      await until(live, () => taps(more, "Bring it back"));
    },
    changes: () => [
      "Added the group Terrace",
      "Changed stage to active on A-frame",
      "Changed stage to cancelled on A-frame",
      "Moved A-frame to another group",
    ],
  },

  "the office copies a line": {
    as: "office",
    async go({ phone, find, taps, title, until }) {
      // It has no ID yet.
      const copy = "Installation, Qty 1";
      await phone.goto(ITEMS);
      // Reaching the copy's own page ends the step. Tapping an existing copy instead of
      // duplicating again keeps the history at one "Copied Installation".
      await until(title("Line"), async () => {
        // After a try that may have worked, the list tells.
        if (await find(copy).isVisible()) await taps(copy);
        else await taps("More for Installation", "Duplicate");
      });
    },
    changes: () => ["Copied Installation"],
  },

  "a printer ticks the next step with one thumb, and takes it back": {
    as: "printer",
    async go({ phone, takesBack, taps }) {
      const done = "Mark Print on Latex done, all 4";
      await phone.goto(ITEMS);
      // Ticks the step and takes it back in one go; the summary is the history entry that the
      // taking back leaves.
      await takesBack(done, () => taps(done), { summary: "Unticked Printer - Latex" });
    },
    changes: () => ["Ticked Printer - Latex", "Unticked Printer - Latex"],
  },
});
