/*
 * Puts products from the catalogue on jobs in two ways: one product chosen by size and with a part
 * left out, and three existing lines matched to products together. The second journey holds back
 * the server's guesses until a product has been picked by hand, and so makes sure that a late
 * guess doesn't replace a person's choice. Both end on a line's button with its price, which shows
 * that the choice reached the job.
 */
import { journeys } from "./journeys";

journeys("the catalogue", {
  "the office adds a product with a choice and a part left out, and the job has what the screen showed": {
    as: "office",
    async go({ phone, sees, taps, types, until, without }) {
      const line = phone.getByRole("button", { name: /^Lightbox — 1800 × 900 mm · LED, .*\$640\.00/ });
      // The label holds the state as well, so "LED modules, Included" and "LED modules, Left off"
      // are the same box before and after the tap.
      const tick = (name: string) => phone.getByRole("checkbox", { name });
      await phone.goto("/jobs/job-1050?tab=items");
      await taps("From a product");
      await types(phone.getByPlaceholder("Search products"), "lightbox");
      await taps("Lightbox", "1200 × 600 mm", "1800 × 900 mm", tick("LED modules, Included"));
      await sees(tick("LED modules, Left off"));
      // Now and then nobody can say what it comes to.
      await sees(phone.getByPlaceholder(/^(\$640\.00|From what it's made of)$/));
      // The line goes on the job by the name that stands there.
      await sees(phone.locator('input[value="Lightbox — 1800 × 900 mm · LED"]'));
      await until(line, () => taps("Add to job"));
      await taps(line);
      await sees("Frame and back");
      await sees("Acrylic face");
      // The two parts before this have to be there first; otherwise the missing one might just not
      // have loaded yet.
      await sees(without("LED modules"));
    },
    changes: () => ["Added Lightbox — 1800 × 900 mm · LED"],
  },

  "the office fills in three lines, and corrects one while the guesses are still coming": {
    as: "office",
    async go({ phone, exactly, sees, taps, types, until, words }) {
      const line = (name: RegExp) => phone.getByRole("checkbox", { name });
      // The promise runs its function at once, so by the time anyone calls guess it is the real
      // resolve and no longer this empty one.
      let guess = () => {};
      const mayGuess = new Promise<void>((resolve) => {
        guess = resolve;
      });
      // This has to be in place before the page is opened. Requests for guesses wait here until
      // guess is called, while all others pass straight on.
      await phone.route("**/api/rpc", async (route) => {
        if (route.request().postData()?.includes("products:suggestForLines")) await mayGuess;
        await route.fallback();
      });
      // Only a business with products is offered it.
      const hasProducts = phone.waitForResponse(
        (reply) => reply.ok() && !!reply.request().postData()?.includes("products:list"),
      );
      await phone.goto("/jobs/job-1055?tab=items");
      // The wait was set up before the page was opened, since an answer that came before it would
      // be missed.
      await hasProducts;
      await taps(exactly("Actions"), "Fill in lines from products");
      const picks = async (name: string, product: string) => {
        await taps(`Pick a product for ${name}`);
        await types(phone.getByPlaceholder("Search products"), product);
        await taps(product);
      };
      await picks("Banner", "Crane banner");
      // The label may begin with signs that aren't letters, such as a mark for the tick, which \W*
      // lets pass.
      await sees(line(/^\W*Banner\s*Crane banner/));
      // The guesses are let go after the hand-picked product is seen on its line, so they arrive
      // late for certain.
      guess();
      await sees(words(/ticked$/));
      // Without an answer nothing is matched, and the office picks.
      for (const name of ["Fence mesh", "A-frame"])
        if (!(await line(new RegExp(`✦ ${name}`)).isVisible())) await picks(name, name);
      await until(phone.getByRole("button", { name: /^02, Banner, .*\$6,800\.00/ }), () => taps("Use on 3 lines"));
    },
    changes: () => ["Put products on 3 lines"],
  },
});
