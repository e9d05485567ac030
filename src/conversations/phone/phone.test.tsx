/*
 * Walks through the phone's screens as a user would, against a sample business whose requests can
 * be made to fail.
 */
import { screen } from "expo-router/testing-library";
import { alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();
beforeEach(() => business.signIn("office"));

test("a quick question opens a call that begins with it", async () => {
  const app = await open("/phone");
  await tap("Call Zovri and ask: What's on today?");
  expect([app.getPathname(), app.getSearchParams().ask]).toEqual(["/call-zovri", "What's on today?"]);
});

// The first undo fails outright and brings an error after the question. The second is saved but
// its answer is dropped, so only its question may be added: three alerts in all, and the ask reads
// "Undone".
test("what a call changed is taken back once, also when the answer gets lost", async () => {
  await open("/phone/call/office-call-1?kind=call");
  business.faults.set({ fail: 503, paths: ["undo:takeBack"] });
  user.answers = ["Undo"];
  await tap("Undo");
  expect(alertTitles()).toEqual(["Undo this?", "Couldn't undo that"]);
  business.faults.set({ fail: "drop after saving", paths: ["undo:takeBack"] });
  await tap("Undo");
  await settle(3000);
  expect(screen.getByText("Undone")).toBeVisible();
  expect(alertTitles()).toHaveLength(3);
});

// A failed read must not look like an empty list; once the fault is lifted, trying again brings
// the message.
test("without signal nobody is told that there are no messages", async () => {
  business.faults.set({ fail: 503, paths: ["calls:history"] });
  await open("/phone/voicemail");
  await settle(20_000);
  expect(screen.queryByText("No messages")).toBeNull();
  business.faults.set({});
  await tap("Try again");
  expect(screen.getByText(/^Nobody is on tomorrow's install/)).toBeVisible();
});
