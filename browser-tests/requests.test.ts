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
    async go({ phone, takesBack, taps, words }) {
      await phone.goto("/requests");
      const notAJob = phone.getByRole("button", { name: "Not a job", exact: true }).first();
      await takesBack(words(AWNING), () => taps(notAJob, "Notice / admin"), `Brought the request “${AWNING}” back`);
    },
    changes: () => [`Set the request “${AWNING}” aside`, `Brought the request “${AWNING}” back`],
  },
});
