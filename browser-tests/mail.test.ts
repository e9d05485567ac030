/*
 * Walks through the mail as the office, who answer a customer and file the mail on a job, and as
 * an installer, who snoozes one. Each walk repeats a step until a sign on the screen shows that it
 * worked, since a save may fail or get through unheard.
 */
import { journeys } from "./journeys";

const REPLY = "It will be up on Thursday.";

journeys("mail", {
  "the office answers a customer's mail and moves it to the right job": {
    as: "office",
    async go({ phone, saves, sees, taps, types, until, words }) {
      await phone.goto("/mail");
      await taps(phone.getByRole("button", { name: /Awning in Rowe Street/ }));
      // Both taps look for the same name. As `find` takes the last match on the page, the second
      // reaches a "Send" that has come up over the first.
      await saves({ "Your reply": REPLY }, words(REPLY), "Send", "Send");
      // The whole way to the job is one step, so a try that failed starts again from the menu.
      // `taps` passes over the menu's button when its list is open already.
      await until(words("Filed on this job"), async () => {
        await taps("More for this email", "File on a job");
        await types("Job number, name or customer", "shed");
        await taps("JP1050 Shed sign");
      });
      // The dot matters: `find` compares the beginning of a name sign by sign, so this can't hit
      // the row "JP1050 Shed sign" tapped above.
      await taps("JP1050 · Shed sign", "More of this job", "Mail");
      await sees("Awning in Rowe Street");
    },
    changes: () => ["Answered an email", "Moved the email “Awning in Rowe Street” to Shed sign"],
  },

  "an installer reads their own mail and puts it off": {
    as: "installer",
    async go({ phone, sees, taps, until, without }) {
      await phone.goto("/mail");
      const gate = phone.getByRole("button", { name: /Gate code for Saturday/ });
      await taps(gate);
      const other = phone.getByRole("button", { name: /Thanks for coming so early/ });
      // Another mail's button is the sign here, as a screen that isn't the list may lack the gate
      // mail too. Only then does its absence tell something.
      await until(other, () => taps("Your move, change", "Snooze till tomorrow", "OK"));
      await sees(without(gate));
    },
    changes: () => ["Snoozed an email"],
  },
});
