/*
 * Drives two journeys of the office through its requests in a browser: one turns the truck's
 * request into a job and looks for a line item that came with it, the other dismisses the awning's
 * request and restores it. The constants are shared by the steps and by the sentences in
 * `changes`, so a title that is reworded stays the same in both.
 */
import { makesJobOf } from "./jobs";
import { journeys } from "./journeys";

const TRUCK = "Food truck wrap and price lists";
/** The most urgent one, so it stands first. */
const AWNING = "Awning with the agency's name for the shop in Rowe Street, before the auction";

journeys("requests", {
  "the office makes a request a job, with the lines that its e-mail asks for": {
    as: "office",
    async go(person) {
      await makesJobOf(TRUCK, person);
      const { sees, taps, words } = person;
      await taps("Items");
      await sees(words("Food truck wrap"));
    },
    changes: () => [`Started ${TRUCK} from what they sent`, "Worked out a price for Magnetic price list"],
  },

  "the office sets a request aside, and brings it back": {
    as: "office",
    async go({ phone, exactly, takesBack, taps, until, without, words }) {
      const awning = words(AWNING);
      await phone.goto("/requests");
      await takesBack(awning, () => taps(exactly("Not a job").first(), "Notice / admin"), {
        summary: `Brought the request “${AWNING}” back`,
        async byHand() {
          const back = exactly("Back to Waiting");
          // The filter also matches the divs around the card. The last match in document order is
          // the innermost one that holds both text and button.
          const card = phone.locator("div", { hasText: AWNING }).filter({ has: back }).last();
          await taps("Dismissed");
          await until(without(awning), () => taps(card.locator(back)));
          await taps("Waiting");
        },
      });
    },
    changes: () => [`Set the request “${AWNING}” aside`, `Brought the request “${AWNING}” back`],
  },
});
