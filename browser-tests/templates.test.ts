/*
 * Starts a job from a template twice: with the venue unanswered, which has to be told, and then
 * with “Pier 4”, which replaces the placeholder in the job's name.
 */
import { journeys } from "./journeys";

journeys("job templates", {
  "the office starts a job from a template, first with a question unanswered": {
    as: "office",
    async go({ phone, isTold, saves, taps, words }) {
      await phone.goto("/templates");
      await taps("[Venue name] entry banner");
      await isTold("Fill in Venue name first", () => taps("Start job"));
      await saves({ "Venue name": "Pier 4" }, words("Pier 4 entry banner"), "Start job");
    },
    changes: () => ["Started Pier 4 entry banner from a template"],
  },
});
