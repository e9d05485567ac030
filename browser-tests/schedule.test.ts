/*
 * Follows an installer to today's install, the office as it moves an install day, and the office
 * as it types a to-do in shorthand. Dates are counted from today through `day`, so the expected
 * texts move along with the sample's days. The move is the delicate one: it opens the day from a
 * calendar that is still loading, picks a date with the keyboard, and saves again if a try is
 * lost.
 */
import assert from "node:assert/strict";
import { addDays } from "date-fns/addDays";
import { format } from "date-fns/format";
import { journeys } from "./journeys";

/** A day counted from today, in a pattern of the date library's. */
const day = (offset: number, pattern: string) => format(addDays(new Date(), offset), pattern);

journeys("the schedule", {
  "an installer finds today's install, the way there and whom to call on site": {
    as: "installer",
    async go({ phone, sees, taps, title }) {
      await phone.goto("/installs");
      await sees("Call Goran Petrović");
      // The wait is started but not awaited here: the request is made by the tap below, so
      // awaiting it now would never get to that tap.
      const way = phone.context().waitForEvent("request", (asked) => asked.url().includes("/maps/dir/"));
      await taps("Directions to 118 Miller Street, North Sydney NSW 2060");
      const { searchParams } = new URL((await way).url());
      assert.equal(searchParams.get("destination"), "118 Miller Street, North Sydney NSW 2060");
      await taps("Hoarding, Miller Street");
      await sees(title(/Hoarding, Miller Street/));
    },
    changes: () => [],
  },

  "the office moves an install day from the calendar, and the job's other day goes with it": {
    as: "office",
    async go({ phone, exactly, goesBack, scrollsTo, sees, taps, title, until }) {
      const install = phone.getByRole("button", { name: /^JP1043 .* Install day 1 of 2 / });
      await phone.goto("/calendar");
      const when = exactly(day(1, "EEEE d MMMM yyyy"));
      // Days that are still coming in above may push it aside, and until the app knows who may plan it opens the job.
      for (let tries = 0; tries < 10 && !(await when.isVisible()); tries += 1) {
        // A tap that opened the job has left the calendar, so the way back comes before the next
        // try.
        if (new URL(phone.url()).pathname !== "/calendar") await goesBack();
        await scrollsTo(install);
        // A tap that misses or finds the day covered is no failure yet; the next round tries
        // again, up to ten times.
        await install.click({ timeout: 5000 }).catch(() => {});
        await when.waitFor({ timeout: 10_000 }).catch(() => {});
      }
      await taps(when);
      // Two steps to the right go from tomorrow, day 1, to day 3, and Enter picks it.
      for (const key of ["ArrowRight", "ArrowRight", "Enter"]) await phone.keyboard.press(key);
      await sees(exactly(day(3, "EEEE d MMMM yyyy")));

      const calendar = title("Calendar");
      const moveBoth = exactly("Move both");
      // Saving has worked when the calendar's title is back. The question about both days comes in
      // between, so a try may need two taps.
      await until(calendar, async () => {
        await taps("Save");
        // After a try that got through after all, there is nothing left to ask.
        await sees(moveBoth.or(calendar));
        if (await moveBoth.isVisible()) await taps(moveBoth);
      });
      await phone.goto("/jobs/job-1043?tab=install");
      // The job's own page shows that its other day moved too, though no step here touched that
      // day itself.
      await sees(`Bump out · ${day(5, "EEEE d MMMM")}`);
    },
    changes: () => [`Changed Install on ${day(1, "EEE d MMM")} to ${day(3, "EEE d MMM")}`],
  },

  "“ring da” becomes a to-do for Dan, due tomorrow": {
    as: "office",
    async go({ phone, taps, types, until }) {
      // The typed “ring da” has to come out with the full name, the date and the person. The
      // pattern ignores case, as the first letter may be shown as a capital.
      const todo = phone.getByRole("button", { name: /^ring Dan Kowalski-Featherstonehaugh, Tomorrow, Dan$/i });
      await phone.goto("/todos");
      await taps("Everyone");
      await types("What needs doing", "ring da");
      await taps("Put in Dan", "Give it to Dan", "No date", "Tomorrow");
      await until(todo, () => taps("Add"));
    },
    changes: () => ["Added the to-do “ring Dan Kowalski-Featherstonehaugh”"],
  },
});
