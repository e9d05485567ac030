/*
 * Sets a request aside, first without signal and then with it, and sends a reply that the owner
 * has rewritten. Each has to leave one entry in the list of changes, so the failed attempt must
 * leave none.
 */
import { journeys } from "./journeys";

/** The latest one. */
const AWNING = "Awning with the agency's name for the shop in Rowe Street, before the auction";

journeys("feed", {
  "the owner can't set a request aside without signal, then does, and changes a draft that goes out once": {
    as: "owner",
    async go({ phone, isTold, taps, types, until, without, words }) {
      await phone.goto("/feed");
      await taps("Requests");
      // The same taps serve both attempts, so what differs between them is the signal alone.
      const setsAside = () => taps(phone.getByRole("button", { name: "Not a job", exact: true }).first(), "Personal");
      await phone.context().setOffline(true);
      await isTold("That may not have saved", setsAside);
      await phone.context().setOffline(false);
      await until(without(words(AWNING)), setsAside);

      await taps("To approve");
      // The draft is found by its heading, and its disappearance is the sign that the reply went
      // out.
      const draft = words("Reply to Ruth Okello").last();
      await types(phone.getByLabel("Your reply, to change before it goes").first(), "They go up on Monday.");
      await until(without(draft), () => taps("Send my version", "Send"));
    },
    changes: () => [`Set the request “${AWNING}” aside`, "Approved: Reply about the signs at the wharves"],
  },
});
