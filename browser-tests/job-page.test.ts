/*
 * Walks what the office does on a job's own page: renaming, notes, stage, hold, archive, dates and
 * copying. Each walk opens the same job in a business of its own, so a rename or an archived job
 * in one does not reach another. Steps within a walk do build on each other, as the later labels
 * and history entries carry the earlier changes.
 */
import { addDays } from "date-fns/addDays";
import { format } from "date-fns/format";
import { CAFE, opensJob } from "./jobs";
import { journeys } from "./journeys";

/** So many days from today, in the words of the history. */
const inDays = (days: number) => format(addDays(new Date(), days), "EEE d MMM");

journeys("a job's page", {
  "the office renames a job, notes something and moves it on": {
    as: "office",
    async go(person) {
      const { saves, taps, until } = person;
      await opensJob(person, "new shopfront", CAFE);
      await taps(CAFE);
      await saves({ Name: "Brightwater Cafe: awning" }, "Brightwater Cafe: awning", "Save");
      await taps("Notes, The old sign stays up");
      // The label shows the line break as a space, while the history below keeps it as typed.
      const notes = { "Anything the team should know about this job": "The old sign\ngoes to Jack." };
      await saves(notes, "Notes, The old sign goes to Jack", "Save");
      await until("Stage: Quote sent", () => taps("Stage: In progress", "Quote sent"));
    },
    // The last entry carries the new name, so the rename has to be saved before the stage moves.
    changes: () => [
      "Changed name to Brightwater Cafe: awning",
      "Changed notes to The old sign\ngoes to Jack.",
      "Moved Brightwater Cafe: awning to Quote sent",
    ],
  },

  "the office puts a job on hold, takes that back, and archives it": {
    as: "office",
    async go(person) {
      const { goesBack, taps, until, words } = person;
      await opensJob(person, "new shopfront", CAFE);
      await until(words("On hold"), () => taps("Actions", "Put on hold"));
      await taps("Actions", "What changed on this job");
      await until(words("Took back “Changed on hold”"), () => taps("Take back: Changed on hold", "Take it back"));
      // Taking back happens on the job's history screen; Actions is on the job's page, so the walk
      // returns there first.
      await goesBack();
      await until(words("Archived"), () => taps("Actions", "Archive job", "Archive"));
    },
    changes: () => [`Archived ${CAFE}`, "Changed on hold", "Took back “Changed on hold”"],
  },

  "the office plans a job's dates": {
    as: "office",
    async go(person) {
      const { saves, taps, until } = person;
      await opensJob(person, "new shopfront", CAFE);
      await taps("Add a date", "Event");
      await saves({ "Note (optional)": "Opening night" }, "Event ·", "Add event");
      await until("Event is done", () => taps("Tick Event done"));
      await taps("Event ·");
      // The event's label is the one that goes, so the wait is for another date of the job.
      await until("Install ·", () => taps("Take this date off", "Take it off"));
    },
    changes: () => [
      `Added Event on ${inDays(0)}`,
      `Ticked off Event on ${inDays(0)}`,
      `Took off Event on ${inDays(0)}`,
    ],
  },

  "the office copies a job, with its dates moved": {
    as: "office",
    async go(person) {
      const { sees, taps, title, until, words } = person;
      await opensJob(person, "new shopfront", CAFE);
      await taps("Actions", "Copy this job");
      await sees(words("Where the dates go"));
      // Only this last tap may be repeated. One "Copied" entry is wanted, so a second try after a
      // lost answer must not leave a second copy.
      await until(title(/^QP/), () => taps("Copy the job"));
    },
    changes: () => [`Copied ${CAFE}`],
  },
});
