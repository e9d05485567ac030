/*
 * Checks two sides of the business's records: the office can correct a stock figure, and a printer
 * can read how a step is done without meeting a price.
 */
import assert from "node:assert/strict";
import { journeys } from "./journeys";

journeys("what the business keeps on what it makes and buys", {
  "the office corrects the stock of a material": {
    as: "office",
    async go({ phone, saves, taps, types, words }) {
      await phone.goto("/materials");
      await types("Material, supplier or code", "alumin");
      await taps("ACM", "ACM 3 WHITE 2440 × 1220");
      await saves({ "On hand": "11.5" }, words("11.5 on hand"), "Save");
    },
    changes: () => ["Saved the supplier item ACM 3 WHITE 2440 × 1220"],
  },

  "a printer reads how a step is done and sees no price anywhere": {
    as: "printer",
    async go({ phone, sees, taps, words }) {
      // The text is read at the moment of the call, so each call comes after a wait for something
      // on the page; on a page still empty it would pass without proving anything. A single dollar
      // sign anywhere fails it.
      const seesNoPrice = async () => assert.doesNotMatch(await phone.locator("body").innerText(), /\$/);
      await phone.goto("/processes");
      await sees("Laminate");
      await seesNoPrice();
      await taps("Laminate");
      await sees(words("Let the ink dry overnight first."));
      await seesNoPrice();
    },
    changes: () => [],
  },
});
