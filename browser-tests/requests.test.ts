import { journeys } from "./journeys";

const TRUCK = "Food truck wrap and price lists";
/** The most urgent one, so it stands first. */
const AWNING = "Awning with the agency's name for the shop in Rowe Street, before the auction";

journeys("requests", {
  "the office makes a request a job, with the lines that its e-mail asks for": {
    as: "office",
    async go({ phone, exactly, sees, taps, until, words }) {
      await phone.goto("/requests");
      await taps(phone.getByRole("button", { name: new RegExp(`^${TRUCK}`) }).first());
      const isRead = words(/^\d+ lines from the email$/);
      // A reading that failed would make the job without its lines.
      for (let tries = 0; tries < 10 && !(await isRead.isVisible()); tries += 1) {
        if (await exactly("Cancel").isVisible()) await taps(exactly("Cancel"));
        await taps("Make it a job");
        await sees(isRead.or(words(/You can still make the job/)));
      }
      await until("More of this job", () => taps("Make the job"));
      await taps("Items");
      await sees(words("Food truck wrap"));
    },
    changes: () => [`Started ${TRUCK} from what they sent`],
  },

  "the office sets a request aside, and brings it back": {
    as: "office",
    async go({ phone, taps, until, words }) {
      await phone.goto("/requests");
      const notAJob = phone.getByRole("button", { name: "Not a job", exact: true }).first();
      await until("Undo", () => taps(notAJob, "Notice / admin"));
      await until(words("Back in Waiting"), () => taps("Undo"));
    },
    changes: () => [`Set the request “${AWNING}” aside`, `Brought the request “${AWNING}” back`],
  },
});
