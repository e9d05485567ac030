/*
 * Drives the feed screen as a signed-in user against a sample server whose tables, delays and
 * failures each test sets. Most tests start from a single alert, so that a text or button can be
 * found without ambiguity. They cover hiding and undoing, lost answers, questions to the
 * assistant, who may see the feed, and taps that come too fast. Where a fault is set matters: it
 * has to come after the steps that should still succeed.
 */
import { act, fireEvent, screen } from "expo-router/testing-library";
import { openAddress, openScreen } from "@/app-frame/opening/open-screen";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { alerts, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { alerts as storedAlerts } from "../../../sample-server/areas/checks/tables";
import { requests } from "../../../sample-server/areas/job-candidates/tables";

const business = sampleBusiness();
const HELD = /The flatbed has been down/;

/**
 * Deletes the stored alerts as a colleague would, behind the back of the open screen; the alert
 * whose id is given stays.
 */
const removeAlerts = (but = "") =>
  business.colleague(({ list, remove }) => {
    for (const { _id } of list(storedAlerts)) if (_id !== but) remove(storedAlerts, _id);
  });

/** The feed's alerts, of which there is one. */
async function openWithOneAlert() {
  // The table is cut down before the feed opens, so its first read already holds just this alert.
  removeAlerts("alert-held");
  await business.signIn("owner");
  await open("/feed");
  await tap(/^Alerts/);
}

test("an alert that is put off goes at once, and comes back with Undo", async () => {
  await openWithOneAlert();
  expect(screen.getByText(HELD)).toBeVisible();
  fireEvent.press(screen.getByLabelText("In an hour"));
  // Only 10 ms pass, because act hides the card before it sends the write; waiting longer would
  // also pass if the card went only after the answer.
  await settle(10);
  expect(screen.queryByText(HELD)).toBeNull();
  // A second tap would hit whatever has moved up.
  expect(screen.getByTestId("resting")).toBeTruthy();
  await settle();
  expect(screen.getByText("Off your Feed for an hour, just for you.")).toBeVisible();
  // Undo runs the reverse write first and only then takes the key out of the hidden set.
  await tap("Undo");
  expect(screen.getByText(HELD)).toBeVisible();
});

test("what was done is said as soon as it is saved, however slow the lists are", async () => {
  await openWithOneAlert();
  business.faults.set({ delay: 2000 });
  await tap("In an hour");
  await settle(600);
  // The message hangs on the write alone. If act waited for refreshReads as well, Undo would come
  // only after the slow lists.
  expect(screen.getByText("Undo")).toBeVisible();
});

test("what failed comes back with the reason; what was saved without an answer is done", async () => {
  await openWithOneAlert();
  business.faults.set({ fail: 503, paths: ["checks:snoozeAlert"] });
  await tap("In an hour");
  expect(screen.getByText(HELD)).toBeVisible();
  // The title is the action's own "failed" text; the message under it comes from the error, so any
  // string will do.
  expect(alerts()).toEqual([["Couldn't put that off. Try again in a moment.", expect.any(String)]]);

  // This time the server stores the change and only the answer is lost, so the write has to count
  // as done.
  business.faults.set({ fail: "drop after saving", paths: ["checks:snoozeAlert"] });
  await tap("In an hour");
  await settle(1000);
  expect(screen.queryByText(HELD)).toBeNull();
  // Still the one alert from the first failure: the second attempt added none.
  expect(alerts()).toHaveLength(1);
});

test("a request that a colleague has made a job isn't said to be set aside when that got lost", async () => {
  business.colleague(({ list, remove }) => {
    for (const { _id } of list(requests)) if (_id !== "request-awning") remove(requests, _id);
  });
  await business.signIn("owner");
  await open("/feed");
  await tap(/^Requests/);
  await tap("Not a job");
  // The colleague's change comes while the reasons are already on screen. The request leaves the
  // feed through it, so its absence there doesn't prove that this user's own write was stored.
  business.colleague(({ patch }) => patch(requests, "request-awning", { status: "converted", entityId: "job-1042" }));
  // The write is dropped before it is stored, so an honest screen has to say that it failed.
  business.faults.set({ fail: "drop before saving", paths: ["jobCandidates:notAJob"] });
  await tap("Personal");
  await settle(500);
  expect(screen.queryByText("Set aside: personal.")).toBeNull();
  expect(alerts().map(([title]) => title)).toEqual(["Couldn't set it aside. Try again in a moment."]);
});

test("a card that was asked about shows the answer, and stays once it is settled", async () => {
  await openWithOneAlert();
  await type("Reply to Zovri about this", "What can you do?");
  await tap("Send to Zovri");
  expect(screen.getByText("Zovri's on it. You can carry on: the answer shows here.")).toBeVisible();
  expect(screen.getByLabelText(/^The flatbed .*: Zovri on it$/)).toBeVisible();
  // The alert goes from the server while the answer is awaited. The card can then only be on
  // screen because it was kept when the question was asked.
  removeAlerts();
  await settle(10_000);
  expect(screen.getByLabelText(/^The flatbed .*: Zovri answered$/)).toBeVisible();
  expect(screen.getByText("· Sorted", { exact: false })).toBeVisible();
  // A card that is settled has nothing left to put off, so its button has to be gone while the
  // answer stays.
  expect(screen.queryByLabelText("In an hour")).toBeNull();
});

test("what the assistant was asked to do isn't asked again when only the answers got lost", async () => {
  await openWithOneAlert();
  const ask = async (words: string) => {
    await type("Reply to Zovri about this", words);
    await tap("Send to Zovri");
  };
  await ask("What can you do?");
  await settle(5_000);
  // The order counts: the request goes out while the server is merely slow, and the loss of
  // answers is switched on after that.
  business.faults.set({ delay: 1000 });
  await ask("Move 1044 on to its next stage");
  business.faults.set({ fail: "drop after saving", paths: ["/api/assistant/session"] });
  await settle(1_000);
  expect(screen.getByLabelText(/^The flatbed .*: Zovri not sent$/)).toBeVisible();
  business.faults.set();
  // The same words are sent again by hand, as a user would do on reading "not sent".
  await ask("Move 1044 on to its next stage");
  await settle(5_000);
  expect(screen.getByLabelText(/^The flatbed .*: Zovri answered$/)).toBeVisible();
  expect(screen.queryByText(/^Can't reach Zovri/)).toBeNull();
  const sent = business.sentTo("/api/assistant/session").filter((body) => String(body).includes("Move 1044"));
  // Asked twice on screen, but posted once: a second post could move the job on by two stages.
  expect(sent).toHaveLength(1);
});

test("the same words about another card are sent, too, after an answer got lost", async () => {
  await business.signIn("owner");
  await open("/feed");
  await tap(/^Alerts/);
  const ask = async (card: number, words = "Sort it out") => {
    // Each alert has a reply box with the same label, so the box is picked by its position in the
    // list.
    fireEvent.changeText(screen.getAllByLabelText("Reply to Zovri about this")[card] ?? screen.root, words);
    await tap("Send to Zovri");
  };
  await ask(0, "What can you do?");
  await settle(5_000);
  business.faults.set({ delay: 1000 });
  await ask(0);
  business.faults.set({ fail: "drop after saving", paths: ["/api/assistant/session"] });
  await settle(1_000);
  expect(screen.getByLabelText(/: Zovri not sent$/)).toBeVisible();
  business.faults.set();
  await ask(1);
  await settle(5_000);
  const sent = business.sentTo("/api/assistant/session").filter((body) => String(body).includes("Sort it out"));
  // Equal words alone don't make a repeat. Here they are about two cards, so both have to reach
  // the server.
  expect(sent).toHaveLength(2);
});

test("without signal nobody says that the assistant couldn't answer", async () => {
  await openWithOneAlert();
  business.faults.set({ delay: 1000 });
  await type("Reply to Zovri about this", "What can you do?");
  await tap("Send to Zovri");
  await settle(500);
  // The failure starts after the question was sent, so it hits the reading of the answer. The card
  // has to keep waiting through it and not report a failure.
  business.faults.set({ fail: 503, paths: ["/api/assistant/session"] });
  await settle(10_000);
  expect(screen.getByLabelText(/^The flatbed .*: Zovri on it$/)).toBeVisible();
  business.faults.set();
  await settle(5_000);
  expect(screen.getByLabelText(/^The flatbed .*: Zovri answered$/)).toBeVisible();
});

test("a question that is being typed stays when a colleague settles its card meanwhile", async () => {
  await openWithOneAlert();
  await type("Reply to Zovri about this", "Who can repair it?");
  // The card leaves the server's list with only a draft in its box, as nothing has been sent yet.
  removeAlerts();
  await act(async () => void refreshReads());
  await settle();
  expect(screen.queryByLabelText("In an hour")).toBeNull();
  expect(screen.getByLabelText("Reply to Zovri about this").props.value).toBe("Who can repair it?");
});

test("a question that is being typed is still there for whoever looks something up", async () => {
  await openWithOneAlert();
  await type("Reply to Zovri about this", "Who can repair it?");
  // Goes to another screen and back. The test picks the Alerts filter again after that, but
  // doesn't type the words again.
  act(() => openAddress("/jobs"));
  await settle();
  act(() => openScreen("/feed"));
  await settle();
  await tap(/^Alerts/);
  expect(screen.getByLabelText("Reply to Zovri about this").props.value).toBe("Who can repair it?");
});

test("the office is told that the feed isn't for them", async () => {
  await business.signIn("office");
  await open("/feed");
  await tap("Go to Home");
  // The refusal has to come before any read: the list isn't even asked for on behalf of somebody
  // who may not see it.
  expect(business.calls("feed:news")).toEqual([]);
});

test("a second tap doesn't take the step of a job that has moved up", async () => {
  await business.signIn("owner");
  await open("/feed");
  // The answer for the confirmation is set beforehand, since the step asks before it is taken.
  user.answers = ["Mark done"];
  const [first] = screen.getAllByLabelText("Mark done");
  if (first) fireEvent.press(first);
  await settle(10);
  // One press makes one write; the "resting" view must be up already, before the rows below have
  // moved into the place of the button.
  expect(business.calls("jobSuggestions:take")).toHaveLength(1);
  expect(screen.getAllByTestId("resting")).not.toHaveLength(0);
});
