/*
 * Walks how lines get their steps and how these are ticked, on a line's page and on the production
 * sheet, and how lines are copied or changed by a written request. Labels carry the state, such as
 * "Mark Pack done" or "Laminate: 0 of 1 ticked", so each wait reads the result from the same
 * control that was tapped. A tick taken back leaves its own history entry beside the first.
 */
import { journeys } from "./journeys";

const JOB = "/jobs/job-1082";

journeys("how lines are made", {
  "the office gives a line its steps, and changes them": {
    as: "office",
    async go({ phone, taps, until, without }) {
      const hem = "Mark Hem and eyelets done";
      await phone.goto(`${JOB}?tab=items`);
      await taps("06, Installation", "Steps");
      // Pack comes with the steps taken over from A-frame, so its label proves that the copying
      // worked.
      await until("Mark Pack done", () => taps("Same steps as A-frame"));
      await until(hem, () => taps("Add a step", "Hem and eyelets"));
      await until(without(hem), () => taps("Hem and eyelets, To do", "Take off this line", "Take off"));
    },
    changes: () => [
      "Added Hem and eyelets to Installation",
      "Changed the steps of 1 line",
      "Took Hem and eyelets off Installation",
    ],
  },

  "a printer ticks a line's steps, and takes one back": {
    as: "printer",
    async go({ phone, taps, until }) {
      await phone.goto(`${JOB}?tab=items`);
      await taps("03, Window vinyl");
      await until("Mark Printer - Latex not done", () => taps("Mark Printer - Latex done"));
      await until("Mark Cut to size not done", () => taps("Mark Cut to size done"));
      // Only Cut to size is taken back, so the history has two ticks and one untick.
      await until("Mark Cut to size done", () => taps("Mark Cut to size not done"));
    },
    changes: () => ["Ticked Cut to size", "Ticked Printer - Latex", "Unticked Cut to size"],
  },

  "a printer ticks boxes on the production sheet, and takes one back": {
    as: "printer",
    async go({ phone, taps, title, until }) {
      await phone.goto(`${JOB}?tab=production`);
      await until("Electrician: ticked", () => taps("Electrician: not done"));
      // Unticking asks for a second tap, while ticking the electrician above took one.
      await until("Electrician: not done", () => taps("Electrician: ticked", "Untick"));
      await until(title("Laminate: 1 of 1 ticked"), () => taps("Laminate: 0 of 1 ticked", "Tick 1"));
    },
    changes: () => ["Finished Electrician", "Finished Laminate", "Unticked Electrician"],
  },

  "far down a long production sheet a printer still sees what each column is for": {
    as: "printer",
    async go({ phone, sees }) {
      await phone.goto("/jobs/job-1042?tab=production");
      const end = phone.getByText("No steps yet");
      await sees(end);
      // Goes to the far end of the sheet, where the header in its own place may be out of sight.
      // nth counts from 0, so nth(1) is the second "Print file", the one over the edge.
      await end.scrollIntoViewIfNeeded();
      // Once in its place on the page, and once over its edge.
      await phone.getByText("Print file", { exact: true }).nth(1).waitFor();
    },
    changes: () => [],
  },

  "the office copies lines of an old job": {
    as: "office",
    async go({ phone, exactly, sees, taps, types, until, words }) {
      await phone.goto(`${JOB}?tab=items`);
      await taps(exactly("Add"), "Copy lines from another job");
      await types("Job number, name or customer", "market");
      await taps("JP1055", phone.getByRole("checkbox", { name: "Copy Banner" }));
      // The button names how many lines are chosen, so a wrong choice above would leave nothing to
      // tap here.
      await until(words("2 lines copied"), () => taps("Copy 2 lines"));
      await taps("OK");
      await sees("A-frame, 12 ×");
    },
    changes: () => ["Copied 2 lines from Night market, Gate 4"],
  },

  "the office says what should change about a job's lines": {
    as: "office",
    async go({ phone, saves, taps, until }) {
      const request = { "What should change or be added?": "take off the A-frame; add 4 A1 signs" };
      await phone.goto(`${JOB}?tab=items`);
      await taps("Tell Zovri what to change");
      // This only shows what would be done: one change for the A-frame and one for the signs make
      // the 2. Nothing is in the history until the button is tapped below.
      await saves(request, "Make these 2 changes", "See the changes");
      await until("A1 signs", () => taps("Make these 2 changes"));
    },
    // Both changes are made together and leave one entry, not two.
    changes: () => ["Changed lines as asked: Take A-frame off, Add 4 A1 signs"],
  },
});
