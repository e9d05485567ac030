/*
 * Starts a job in two ways, from an e-mail and from photos, and looks under its items for a line
 * that was read from them. In both walks "More of this job" is the sign that the new job is open,
 * and only then is "Items" tapped.
 */
import { journeys } from "./journeys";

const TERRACE = "Menus for the terrace";
const NGUYEN = "Price boards for the new shop";

journeys("a new job", {
  "the office starts a job from an e-mail, with the lines that it asks for": {
    as: "office",
    async go({ phone, sees, taps, until, words }) {
      await phone.goto("/inbox/thread-shared-7");
      await taps("Start a job from this email");
      await sees(words("The terrace.jpg"));
      await until("More of this job", () => taps("Start job"));
      await taps("Items");
      await sees(words("Table talker"));
    },
    changes: () => [`Made the email “${TERRACE}” a job`],
  },

  "the office starts a job from photos of an order that was written by hand": {
    as: "office",
    // The steps build on each other: the photos must be taken in before a reading can end, and the
    // reading must end before the job is started.
    async go({ phone, find, picks, sees, taps, until, words }) {
      await phone.goto("/jobs/new");
      // A reading that failed starts anew, from the photos.
      await until("Read something else instead", () => picks(["Order.jpg", "Back.jpg"], "Start from a photo of it"));
      // Mostly this step taps nothing: `until` itself waits for the price to show. Only when the
      // materials failed is there a button to tap, and a round without it just goes on waiting.
      await until(words("$325 · AI"), async () => {
        if (await find("Set up the materials again").isVisible()) await taps("Set up the materials again");
      });
      await until("More of this job", () => taps("Start job"));
      await taps("Items");
      await sees(words("Price board"));
    },
    changes: () => [`Started ${NGUYEN} from what they sent`],
  },
});
