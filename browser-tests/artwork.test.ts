/*
 * Tries what people do with the artwork of a job's lines: cutting one PDF into parts, taking a
 * proof through changes to approval, and putting mailed files on their lines and off again. Each
 * journey starts from a job or line of the sample business by its id, and ends with the entries it
 * should have left in the list of changes. The last one also clears up after itself, by "Undo" or
 * file by file.
 */
import { journeys } from "./journeys";

journeys("artwork", {
  "the office makes a customer's PDF of 12 pages into six parts, each with a front and a back": {
    as: "office",
    async go({ phone, sees, taps, until, words }) {
      await phone.goto("/jobs/line?id=line-1049-1&tab=artwork");
      // With a front and a back each, part n has pages 2n − 1 and 2n. Page 12 is therefore the
      // back of part 6, and page 11, looked for next, its front.
      await until(words("Page 12 is: Banner 6 · back"), () =>
        taps("Double sided", "Each part: front, then back", "Make 6 parts"),
      );
      await sees("Page 11 of the line's artwork · front");
    },
    changes: () => ["Made 6 parts of Banner from Banners, all designs.pdf"],
  },

  "the owner notes what the customer wants changed on a proof, and that they approve its next version": {
    as: "owner",
    async go({ phone, picks, saves, taps, until, words }) {
      await phone.goto("/jobs/line?id=line-1042-1&tab=artwork");
      await taps("Customer wants changes");
      // The field's label names the file, so the note can't land on another proof unnoticed.
      const note = { "What did the customer ask to change on Fascia sign, print file.pdf?": "The blue is too dark." };
      await saves(note, words("The blue is too dark."), "Save");

      await picks(["Fascia, lighter.pdf"], "Add artwork", "Print file", "Choose files");
      // What fails goes on by "Try again", without picking anew.
      await until("Fascia, lighter.pdf, Print file · Version 3", async () => {});
      // The approval has to go to the version just added, which the changes below confirm by its
      // file name.
      await until(words(/^Approved$/), () => taps("Customer approved", "Yes, the customer approved it"));
    },
    changes: () => [
      "Added Fascia, lighter.pdf",
      "Approved Fascia, lighter.pdf",
      "Asked for changes to Fascia sign, print file.pdf",
    ],
  },

  "the office puts what came in by e-mail on its lines in one tap, and takes it off again": {
    as: "office",
    async go({ phone, exactly, sees, taps, title, until, words }) {
      const items = "/jobs/job-1049?tab=items";
      const undo = exactly("Undo");
      // Digits and a colon after "Added" are a time of day, as in "Added 9:41". A file whose label
      // gives a date instead isn't matched and stays on its line.
      const addedToday = phone.getByRole("button", { name: /Customer's artwork · Added \d+:/ }).first();
      await phone.goto(items);
      await until(words("Put 3 files on their lines"), () => taps("Put 2 matching on their lines"));
      await until("Put 3 matching on their lines", async () => {
        if (await undo.isVisible()) return taps(undo);
        // What couldn't be taken off with the others is taken off its line.
        for (const line of ["line-1049-1", "line-1049-2"]) {
          await phone.goto(`/jobs/line?id=${line}&tab=artwork`);
          // isVisible answers at once and doesn't wait. Without this line the loop could look at a
          // page that is still loading, find nothing and leave the files where they are.
          await sees(words(/^(No artwork yet|Customer's artwork · )/));
          // The list is looked at anew after each removal, so the loop ends when none of today's
          // files is left, however many there were.
          while (await addedToday.isVisible()) {
            await taps(addedToday);
            await until(title("Line"), () => taps("Remove this file", "Remove"));
          }
        }
        // The offer that the step waits for stands on the job's page, not on that of a line.
        await phone.goto(items);
      });
      await sees("Banner for the front gate.pdf, Looks like 01 · Banner");
    },
    changes: () => [
      "Put artwork that came in on its lines",
      "Removed 02 cake stall, tombola and face painting (both sides, with the new colours that the children voted for).pdf",
      "Removed A-frame for the lemonade.pdf",
      "Removed Banner for the front gate.pdf",
    ],
  },
});
