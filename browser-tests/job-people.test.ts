/*
 * Walks everything between a job and its people: the team on it, its contacts, comments, mail,
 * customer and shared page. Each walk starts from opensJob on the cafe's job and mostly waits for
 * a label that only the saved change brings, or through without for one that it removes. Where
 * trying again could do harm or find nothing to tap, the walk first looks at what the screen
 * offers.
 */
import { CAFE, opensJob } from "./jobs";
import { journeys } from "./journeys";

journeys("the people of a job", {
  "the office puts a colleague on a job and takes others off": {
    as: "office",
    async go(person) {
      const { taps, until, without } = person;
      await opensJob(person, "new shopfront", CAFE);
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
      await opensJob(person, "new shopfront", CAFE);
      // The button must show first, for a page still loading would satisfy without(takeOff) as
      // well.
      await sees(takeOff);
      await until(without(takeOff), () => taps(takeOff, "Take off"));
      await taps("Add someone");
      await types(phone.getByRole("textbox"), "Jack");
      // The same label that had to vanish now proves that the contact is back.
      await until(takeOff, () => taps("Jack Sorensen"));
    },
    changes: () => [`Linked Jack Sorensen and ${CAFE}`, `Took Jack Sorensen off ${CAFE}`],
  },

  "the office talks about a job with the team": {
    as: "office",
    async go(person) {
      const { find, saves, taps, title, until, words } = person;
      // A locator looks only when it is used, so it can be made before there is any reaction.
      const thumbsUp = find("Thumbs up, 1");
      await opensJob(person, "new shopfront", CAFE);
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
      await opensJob(person, "new shopfront", CAFE);
      await taps("More of this job", "Customer Portal", "New comment", "Customer can see this");
      await saves({ Comment: "We start at seven." }, title("With the customer"), "Share with the customer", "Share");
      // The count in the title tells that the new comment is gone. If a try ends where "Back to
      // the job" shows, the next one goes back instead of deleting, and the history keeps a single
      // deletion.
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
      await opensJob(person, "new shopfront", CAFE);
      await taps("More of this job", "Mail");
      // Looking stops at the first failure, and starts again when it is opened again.
      while (!(await found.isVisible())) {
        // Nothing is open on the first round. Later rounds close the look that ended without the
        // mail before they start another.
        if (await find("Done").isVisible()) await taps("Done");
        await taps("Look through the mail");
        // Waits for either outcome. Waiting for the mail alone would hang on a look that failed,
        // and the loop could not start again.
        await sees(found.or(find("Done")));
      }
      await until(words("Filed"), () => taps(found, "File it"));
    },
    changes: () => [`Filed the email “Job 1042: who has the keys?” on ${CAFE}`],
  },

  "the office gives a job another customer": {
    as: "office",
    async go(person) {
      const { saves, taps, until } = person;
      await opensJob(person, "new shopfront", CAFE);
      await taps("Change their phone");
      await saves({ Phone: "(02) 5550 1299" }, "Their phone, (02) 5550 1299", "Save");
      // The old customer has to come off first: "Customer, add" is what the next step taps to pick
      // Kirra Solar.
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
      await opensJob(person, "new shopfront", CAFE);
      await taps("More of this job", "Customer Portal");
      await until(words("Not shared yet"), () => taps("More for the customer link", "Turn off", "Stop sharing"));
      // After the stop the page is shared anew, and counts as not opened yet.
      await until(words("Not opened yet"), () => taps("Send to customer"));
    },
    changes: () => [`Shared ${CAFE} with the customer`, `Stopped sharing ${CAFE}`],
  },
});
