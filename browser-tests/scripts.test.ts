/*
 * Takes one script from plain words through a trial run to being switched on, with a step back
 * from the trial in between.
 */
import { journeys } from "./journeys";

const NAME = "Corflute, 3 mm";

journeys("scripts", {
  "the owner has a script written from plain words, tries it and switches it on": {
    as: "owner",
    async go({ phone, goesBack, saves, taps, title, types, until, words }) {
      await phone.goto("/scripts");
      await types("What you'd like done", "Corflute signs get 3 mm bleed, not 5");
      await until(title("What Zovri wrote"), () => taps("Write it"));
      await saves({ Name: NAME }, title(NAME), "Keep it, switched off");
      await until(words("✓ Made the print file"), () => taps("Try it"));
      await goesBack();
      // The button names what a tap would do, so “Switch off” is the sign that the script is on.
      await until("Switch off", () => taps("Switch on"));
    },
    changes: () => [`Kept the script ${NAME}`, `Switched ${NAME} on`],
  },
});
