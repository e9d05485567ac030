import { addDays, format } from "date-fns";
import { journeys } from "./journeys";
import type { Person } from "./person";

const CAFE = "Brightwater Cafe: new shopfront";
/** So many days from today, in the words of the history. */
const inDays = (days: number) => format(addDays(new Date(), days), "EEE d MMM");

async function opens({ phone, taps, types }: Person, words: string, job: string) {
  await phone.goto("/jobs");
  await types("Job number, name or customer", words);
  await taps(job);
}

journeys("a job's page", {
  "the office renames a job, notes something and moves it on": {
    as: "office",
    async go(person) {
      const { saves, taps, until } = person;
      await opens(person, "new shopfront", CAFE);
      await taps(CAFE);
      await saves({ Name: "Brightwater Cafe: awning" }, "Brightwater Cafe: awning", "Save");
      await taps("Notes, The old sign stays up");
      const notes = { "Anything the team should know about this job": "The old sign\ngoes to Jack." };
      await saves(notes, "Notes, The old sign goes to Jack", "Save");
      await until("Stage: Quote sent", () => taps("Stage: In progress", "Quote sent"));
    },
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
      await opens(person, "new shopfront", CAFE);
      await until(words("On hold"), () => taps("Actions", "Put on hold"));
      await taps("Actions", "What changed on this job");
      await until(words("Took back “Changed on hold”"), () => taps("Take back: Changed on hold", "Take it back"));
      await goesBack();
      await until(words("Archived"), () => taps("Actions", "Archive job", "Archive"));
    },
    changes: () => [`Archived ${CAFE}`, "Changed on hold", "Took back “Changed on hold”"],
  },

  "the office plans a job's dates": {
    as: "office",
    async go(person) {
      const { saves, taps, until } = person;
      await opens(person, "new shopfront", CAFE);
      await taps("Add a date", "Event");
      await saves({ "Note (optional)": "Opening night" }, "Event ·", "Add event");
      await until("Event is done", () => taps("Tick Event done"));
      await taps("Event ·");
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
      await opens(person, "new shopfront", CAFE);
      await taps("Actions", "Copy this job");
      await sees(words("Where the dates go"));
      await until(title(/^QP/), () => taps("Copy the job"));
    },
    changes: () => [`Copied ${CAFE}`],
  },

  "the office puts a colleague on a job and takes others off": {
    as: "office",
    async go(person) {
      const { taps, until, without } = person;
      await opens(person, "new shopfront", CAFE);
      await until("Take Grace Okafor off the job", () => taps("Put someone on the job", "Grace Okafor", "Production"));
      await until(without("Take Print room off the job"), () => taps("Take Print room off the job", "Take off"));
    },
    changes: () => ["Put Grace Okafor on the job", "Took Print room off the job"],
  },

  "the office takes a contact off a job and puts them back": {
    as: "office",
    async go(person) {
      const { phone, sees, taps, types, until, without } = person;
      const takeOff = "Take Jack Sorensen off this job";
      await opens(person, "new shopfront", CAFE);
      await sees(takeOff);
      await until(without(takeOff), () => taps(takeOff, "Take off"));
      await taps("Add someone");
      await types(phone.getByRole("textbox"), "Jack");
      await until(takeOff, () => taps("Jack Sorensen"));
    },
    changes: () => [`Linked Jack Sorensen and ${CAFE}`, `Took Jack Sorensen off ${CAFE}`],
  },

  "the office talks about a job with the team": {
    as: "office",
    async go(person) {
      const { find, saves, taps, title, until, words } = person;
      const thumbsUp = find("Thumbs up, 1");
      await opens(person, "new shopfront", CAFE);
      await taps("More of this job", "Customer Portal", "New comment");
      await saves({ Comment: "Who brings the ladder?" }, title("Team comment"), "Post for the team");
      await saves({ "Reply to the team": "Dan does." }, words("Dan does."), "Send");
      await until(thumbsUp, () => taps("Add a reaction", "👍"));
      await until("Reopen", () => taps("Resolve"));
    },
    changes: () => ["Answered a comment", "Reacted to a comment", "Resolved a comment", "Wrote a comment"],
  },

  "the office writes to the customer, and thinks better of it": {
    as: "office",
    async go(person) {
      const { find, saves, taps, title, until } = person;
      await opens(person, "new shopfront", CAFE);
      await taps("More of this job", "Customer Portal", "New comment", "Customer can see this");
      await saves({ Comment: "We start at seven." }, title("With the customer"), "Share with the customer", "Share");
      await until(title("Comments (3)"), async () => {
        if (await find("Back to the job").isVisible()) await taps("Back to the job");
        else await taps("Delete comment", "Delete");
      });
    },
    changes: () => ["Deleted a comment", "Wrote a comment"],
  },

  "the office finds a job's e-mail and files it": {
    as: "office",
    async go(person) {
      const { find, sees, taps, until, words } = person;
      const found = find("File it here: Job 1042");
      await opens(person, "new shopfront", CAFE);
      await taps("More of this job", "Mail");
      // Looking stops at the first failure, and starts again when it is opened again.
      while (!(await found.isVisible())) {
        if (await find("Done").isVisible()) await taps("Done");
        await taps("Look through the mail");
        await sees(found.or(find("Done")));
      }
      await until(words("Filed"), () => taps(found, "File it"));
    },
    changes: () => [`Filed the e-mail “Job 1042: who has the keys?” on ${CAFE}`],
  },

  "the office turns an installer's link off, and sends a new one": {
    as: "office",
    async go(person) {
      const { sees, taps, until } = person;
      await opens(person, "new shopfront", CAFE);
      await taps("More of this job", "Install");
      await sees("Send the link again");
      await until("Send to installer", () => taps("Actions", "Turn off installer link", "Turn it off"));
      await until("Send the link again", () => taps("Send to installer"));
    },
    changes: () => [`Made an installer link for ${CAFE}`, `Turned off the installer link of ${CAFE}`],
  },

  "the office gives a job another customer": {
    as: "office",
    async go(person) {
      const { saves, taps, until } = person;
      await opens(person, "new shopfront", CAFE);
      await taps("Change their phone");
      await saves({ Phone: "(02) 5550 1299" }, "Their phone, (02) 5550 1299", "Save");
      await until("Customer, add", () => taps("Change customer", "Take off as the customer", "Take off"));
      await taps("Customer, add");
      await until("Customer, Kirra Solar", () => taps("Kirra Solar"));
    },
    changes: () => ["Changed phone to (02) 5550 1299", "Made Kirra Solar the customer", "Took the customer off"],
  },

  "the office shares a job's page with the customer again": {
    as: "office",
    async go(person) {
      const { taps, until, words } = person;
      await opens(person, "new shopfront", CAFE);
      await taps("More of this job", "Customer Portal");
      await until(words("Not shared yet"), () => taps("More for the customer link", "Turn off", "Stop sharing"));
      await until(words("Not opened yet"), () => taps("Send to customer"));
    },
    changes: () => [`Shared ${CAFE} with the customer`, `Stopped sharing ${CAFE}`],
  },

  "the office gets a job's site ready": {
    as: "office",
    async go(person) {
      const { taps, until } = person;
      await opens(person, "summit", "Coastal Futures Summit");
      await taps("More of this job", "Install", "Site");
      await until("Zone, Hall B", () => taps("Zone, Hall A", "Hall B"));
      await until("Vehicle: White van", () => taps("Vehicle: Tail-lift truck", "White van"));
      await until("Install contact, add", () => taps("Priya Raman, Meets the van", "Take off as", "Take off"));
      await until("Venue, add", () => taps("Venue, Wharfside", "Take the venue off", "Take it off"));
    },
    changes: () => [
      "Changed the zone",
      "Cleared install contact 1, cleared install contact 1 id",
      "Picked White van for the install",
      "Took the venue off",
    ],
  },

  "the office adds an install day and puts a line on it": {
    as: "office",
    async go(person) {
      const { saves, taps, until, words } = person;
      await opens(person, "new shopfront", CAFE);
      await taps("More of this job", "Install", "Add bump out");
      await saves({ "Note for the day (optional)": "Bring the crate" }, "Bump out ·", "Add bump out");
      await taps("01 Fascia sign");
      await taps(person.phone.getByRole("switch", { name: "Start time" }));
      await until("01 Fascia sign, from 7 am", () => taps("Save"));
      await taps("Bump out ·");
      await until("Add bump out, When", () => taps("Take this bump out off", "Take it off"));
      await until(words("Install day"), async () => {});
    },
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
      await opens(person, "new shopfront", CAFE);
      await sees(words("Site contact · 0491 570 157"));
      await taps("Notes, The old sign stays up");
      const notes = { "Anything the team should know about this job": "The old sign is in the van." };
      await saves(notes, "Notes, The old sign is in the van", "Save");
      await until("Install is done", () => taps("Tick Install done"));
      await until("You follow this job", () => taps("Follow this job", "Follow it"));
    },
    changes: () => [
      "Changed notes to The old sign is in the van.",
      `Changed what they hear about ${CAFE}`,
      `Ticked off Install on ${inDays(5)}`,
    ],
  },

  "an installer sends photos of the finished install": {
    as: "installer",
    async go(person) {
      const { phone, taps, until } = person;
      await opens(person, "new shopfront", CAFE);
      await taps("Install", "Photos, 3");
      const picks = taps("Add photos", "Choose photos", "Finished install");
      const [chooser] = await Promise.all([phone.waitForEvent("filechooser"), picks]);
      const buffer = await phone.screenshot();
      await chooser.setFiles(["front.png", "side.png"].map((name) => ({ name, mimeType: "image/png", buffer })));
      // What fails goes on by "Try again", without picking anew.
      await until("Photos, 5", async () => {});
    },
    changes: () => ["Added front.png", "Added side.png"],
  },
});
