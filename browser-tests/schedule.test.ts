import assert from "node:assert/strict";
import { journeys } from "./journeys";

journeys("the schedule", {
  "an installer finds today's install, the way there and whom to call on site": {
    as: "installer",
    async go({ phone, sees, taps, title }) {
      await phone.goto("/installs");
      await sees("Call Goran Petrović");
      const way = phone.context().waitForEvent("request", (asked) => asked.url().includes("/maps/dir/"));
      await taps("Directions to 118 Miller Street, North Sydney NSW 2060");
      const { searchParams } = new URL((await way).url());
      assert.equal(searchParams.get("destination"), "118 Miller Street, North Sydney NSW 2060");
      await taps("Hoarding, Miller Street");
      await sees(title(/Hoarding, Miller Street/));
    },
    changes: () => [],
  },
});
