/*
 * Walks the install of a job from both sides: the office handles the installer's link, the site
 * and the days, and an installer ticks, notes and sends photos. Each walk finds the job through
 * opensJob, then pairs each change with the label that proves it was saved. The changes lists hold
 * no order, since journeys sorts both sides, but each entry must occur exactly as often as listed.
 */
import { addDays } from "date-fns/addDays";
import { format } from "date-fns/format";
import { CAFE, opensJob } from "./jobs";
import { journeys } from "./journeys";

/** So many days from today, in the words of the history. */
const inDays = (days: number) => format(addDays(new Date(), days), "EEE d MMM");

journeys("a job's install", {
  "the office turns an installer's link off, and sends a new one": {
    as: "office",
    async go(person) {
      const { sees, taps, until } = person;
      await opensJob(person, "new shopfront", CAFE);
      await taps("More of this job", "Install");
      // Shows that a link exists to begin with. Turning it off changes the button to "Send to
      // installer", and sending brings this label back.
      await sees("Send the link again");
      await until("Send to installer", () => taps("Actions", "Turn off installer link", "Turn it off"));
      await until("Send the link again", () => taps("Send to installer"));
    },
    changes: () => [`Made an installer link for ${CAFE}`, `Turned off the installer link of ${CAFE}`],
  },

  "the office gets a job's site ready": {
    as: "office",
    async go(person) {
      const { taps, until } = person;
      await opensJob(person, "summit", "Coastal Futures Summit");
      await taps("More of this job", "Install", "Site");
      // Each of these four steps waits for the label with the new value, or with "add" once the
      // place is empty, so the next tap meets a page that has taken the change.
      await until("Zone, Hall B", () => taps("Zone, Hall A", "Hall B"));
      await until("Vehicle: White van", () => taps("Vehicle: Tail-lift truck", "White van"));
      await until("Install contact, add", () => taps("Priya Raman, Meets the van", "Take off as", "Take off"));
      await until("Venue, add", () => taps("Venue, Wharfside", "Take the venue off", "Take it off"));
    },
    changes: () => [
      "Changed the zone",
      "Cleared install contact",
      "Picked White van for the install",
      "Took the venue off",
    ],
  },

  "the office adds an install day and puts a line on it": {
    as: "office",
    async go(person) {
      const { saves, taps, until, words } = person;
      await opensJob(person, "new shopfront", CAFE);
      await taps("More of this job", "Install", "Add bump out");
      // "Add bump out" both opens the form and saves it. No day is picked, so the bump out falls
      // on today, as inDays(0) expects below.
      await saves({ "Note for the day (optional)": "Bring the crate" }, "Bump out ·", "Add bump out");
      await taps("01 Fascia sign");
      await taps(person.phone.getByRole("switch", { name: "Start time" }));
      // Turning the switch on is enough: no time is typed, and the line starts at 7 am.
      await until("01 Fascia sign, from 7 am", () => taps("Save"));
      await taps("Bump out ·");
      await until("Add bump out, When", () => taps("Take this bump out off", "Take it off"));
      await until(words("Install day"), async () => {});
    },
    // journeys asks for this list before and after the walk, so a date that changes at midnight is
    // matched by either day's wording.
    changes: () => [
      `Added Bump out on ${inDays(0)}`,
      "Changed when Fascia sign goes up",
      `Took off Bump out on ${inDays(0)}`,
    ],
  },

  "an installer sees what to do, and changes only what is theirs": {
    as: "installer",
    async go(person) {
      const { saves, sees, taps, until, words } = person;
      await opensJob(person, "new shopfront", CAFE);
      await sees(words("Site contact · 0491 570 157"));
      await taps("Notes, The old sign stays up");
      const notes = { "Anything the team should know about this job": "The old sign is in the van." };
      await saves(notes, "Notes, The old sign is in the van", "Save");
      await until("Install is done", () => taps("Tick Install done"));
      await until("You follow this job", () => taps("Follow this job", "Follow it"));
    },
    // The sample job's install lies five days ahead: a walk on a Wednesday looks for the Monday
    // after.
    changes: () => [
      "Changed notes to The old sign is in the van.",
      `Changed what they hear about ${CAFE}`,
      `Ticked off Install on ${inDays(5)}`,
    ],
  },

  "an installer sends photos of the finished install": {
    as: "installer",
    async go(person) {
      const { exactly, picks, taps, until } = person;
      await opensJob(person, "new shopfront", CAFE);
      await taps("Install", "Photos, 3");
      // Picking stays outside until, so the two files are handed over once. The three photos there
      // become five, with one history entry for each new file.
      await picks(["front.png", "side.png"], exactly("Add"), "Choose photos", "Finished install");
      // What fails goes on by "Try again", without picking anew.
      await until("Photos, 5", async () => {});
    },
    changes: () => ["Added front.png", "Added side.png"],
  },
});
