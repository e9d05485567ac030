import { journeys } from "./journeys";

journeys("the catalogue", {
  "the office adds a product with a choice and a part left out, and the job has what the screen showed": {
    as: "office",
    async go({ phone, sees, taps, types, until, without }) {
      const line = phone.getByRole("button", { name: /^Lightbox — 1800 × 900 mm · LED, .*\$640\.00/ });
      const tick = (name: string) => phone.getByRole("checkbox", { name });
      await phone.goto("/jobs/job-1050?tab=items");
      await taps("From a product");
      await types(phone.getByPlaceholder("Search products"), "lightbox");
      await taps("Lightbox", "1200 × 600 mm", "1800 × 900 mm", tick("LED modules, Included"));
      await sees(tick("LED modules, Left off"));
      // Now and then nobody can say what it comes to.
      await sees(phone.getByPlaceholder(/^(\$640\.00|From what it's made of)$/));
      await until(line, () => taps("Add to job"));
      await taps(line);
      await sees("Frame and back");
      await sees("Acrylic face");
      await sees(without("LED modules"));
    },
    changes: () => ["Added Lightbox — 1800 × 900 mm · LED"],
  },
});
