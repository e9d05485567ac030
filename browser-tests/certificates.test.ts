/*
 * Adds a certificate as an installer and follows its three photos until the list shows them all,
 * whether or not the first attempt to save got through.
 */
import { journeys } from "./journeys";

const PHOTOS = ["front.png", "back.png", "letter.png"];

journeys("certificates", {
  "an installer adds a certificate with three photos": {
    as: "installer",
    async go({ phone, find, picks, words, taps, until }) {
      // A button that is disabled isn't found, so a "Save" that can't be tapped yet isn't taken
      // for one that can.
      const button = (name: string | RegExp) => phone.getByRole("button", { name, disabled: false });
      const listed = button(/^First aid, .* 3 photos$/);
      await phone.goto("/inductions");
      await taps("Add a certificate", "What it is", "First aid");
      await picks(PHOTOS, "Add a photo or file", "Choose photos");

      // The certificate is saved first. If that fails, the photos wait for "Save", and go up when the form has closed.
      await until(button("Open letter.png").or(listed), async () => {
        // Either button shows that the form has settled. Both may be there at once, and waitFor
        // accepts a single match, hence first.
        await button("Save").or(button("Add a certificate")).first().waitFor();
        if (await words(/^3 files picked/).isVisible()) await taps("Save");
      });
      await until(listed, async () => {
        if (await find("Save").isVisible()) await taps("Save");
      });
    },
    changes: () => ["Added a certificate", ...PHOTOS.map((name) => `Added ${name} to a certificate`)],
  },
});
