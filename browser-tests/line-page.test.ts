/*
 * Walks one line of a job through its own page: made from a material, sized, priced, split into
 * parts and given notes for a role. Each save waits for a text that shows its result before the
 * next tap.
 */
import { journeys } from "./journeys";

journeys("a line's page", {
  "the office adds a line from a material, sizes and prices it": {
    as: "office",
    async go(person) {
      const { phone, exactly, saves, taps, words } = person;
      await phone.goto("/jobs/job-1042?tab=items");
      await taps(exactly("Add"), "From a material", "Corflute");
      // The sizes go in with the new line, so they leave no history entries of their own; only the
      // later width and price do.
      const sized = { "What is it?": "Yard sign", "How many": "3", "Width (mm)": "600", "Height (mm)": "900" };
      await saves(sized, "Yard sign", "Add line");
      await taps("Yard sign");
      await saves({ "Width (mm)": "800" }, "Yard sign", "Save");
      await taps("Yard sign");
      // "Yard sign" shows before and after, so the wait is for the new total: 3 × 42.50 = 127.50.
      await saves({ "Unit price (ex GST)": "42.50" }, words("$127.50"), "Save");
    },
    changes: () => ["Added Yard sign", "Changed unit price on Yard sign", "Changed width on Yard sign"],
  },

  "the office splits a line into parts, and leaves notes about it": {
    as: "office",
    async go(person) {
      const { phone, saves, taps, until, without } = person;
      await phone.goto("/jobs/line?id=line-1042-1");
      await taps("Add a part");
      await saves({ "What the part is": "Left half" }, "Left half", "Save");
      // The part was seen just before, so its absence here means it was removed, not that the page
      // is still loading.
      await until(without("Left half"), () => taps("More for Left half", "Remove this part", "Remove part"));
      await taps("Comments", "Add a note for a role", "Install");
      await saves({ "What Install needs to know": "Bring the long drill" }, "Note for Install: Bring", "Save");
      await until(without("Remove the note for Install"), () => taps("Remove the note for Install", "Remove"));
    },
    changes: () => [
      "Added Left half to Fascia sign",
      "Changed install notes to Bring the long drill on Fascia sign",
      "Cleared install notes on Fascia sign",
      "Took Left half off",
    ],
  },
});
