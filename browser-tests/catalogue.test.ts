import { journeys } from "./journeys";

journeys("the catalogue", {
  "the office adds a product with a choice and a part left out, and the job has what the screen showed": {
    as: "office",
    async go({ phone, exactly, find, sees, taps, types, until, words }) {
      const name = "Lightbox — 1800 × 900 mm · LED";
      const part = (words: string) => phone.getByRole("checkbox", { name: words });
      await phone.goto("/jobs/job-1050?tab=items");
      await until(words(name), async () => {
        // After a try that may have worked, the job tells.
        if (await find("Add to job").isVisible()) return taps("Add to job");
        await taps("From a product");
        await types("Search products", "lightbox");
        await taps("Lightbox", "1200 × 600 mm", "1800 × 900 mm", part("LED modules, Included"));
        await sees(phone.getByPlaceholder("$640.00"));
        await taps("Add to job");
      });
      await taps(words(name));
    },
    changes: () => ["Added Lightbox — 1800 × 900 mm · LED"],
  },
});
