/*
 * These tests use the calendar and the event form the way a person with a phone would, against a
 * sample server whose tables they can read and change directly. A typical test signs in, opens an
 * address, taps and types, and then checks the screen, the stored records or both. Two tools make
 * the hard cases: `business.colleague` changes records behind the phone's back, and
 * `business.faults` makes requests slow, fail, or lose their answer after the save. Answers to
 * dialogs are queued before the tap that needs them.
 */
import { addDays } from "date-fns/addDays";
import { parseISO } from "date-fns/parseISO";
import { act, screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { dayOf } from "@/records/time";
import { returnToApp } from "@/testing/phone/app-state";
import { pickNext } from "@/testing/phone/date-dialog";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { events } from "../../../sample-server/areas/calendar/tables";
import { entities } from "../../../sample-server/areas/entities/tables";
import { jobDates } from "../../../sample-server/areas/job-dates/tables";
import type { StaffKey } from "../../../sample-server/areas/orgs/staff";
import { todos } from "../../../sample-server/areas/todos/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();

/**
 * The tests look these up by title. A test that needs another of the sample events has to add its
 * title here, or the setup removes it first.
 */
const KEPT_EVENTS = ["Clean the big printer", "Toolbox talk", "Dentist", "Stocktake"];

// Long lists draw what is near the screen alone, so there is little else on.
beforeEach(() =>
  business.colleague(({ list, patch, remove }) => {
    for (const { _id } of list(entities, { kind: "project" }))
      if (_id !== "job-1043") patch(entities, _id, { status: "archived" });
    for (const { _id, title } of list(events)) if (!KEPT_EVENTS.includes(title)) remove(events, _id);
    for (const { _id } of list(todos)) remove(todos, _id);
  }),
);

/**
 * Signs in before it opens the address, with no room for a fault in between. Tests that want the
 * calendar's first reads to fail do the two steps themselves.
 */
async function openAs(as: StaffKey, address = "/calendar") {
  await business.signIn(as);
  await open(address);
}

/**
 * Reads the store, not the screen, and gives a list, so an event that was saved twice shows up as
 * a second element in the checks below.
 */
const kept = (title: string) => business.server.store.list(events).filter((event) => event.title === title);

test("an install day is moved from the calendar, and the job's other days go with it", async () => {
  // A function, because the store is read twice: once before the move and once after it. Days
  // become dates so that they can be shifted with `addDays`.
  const days = () =>
    business.server.store
      .list(jobDates, { jobId: "job-1043" })
      .filter(({ kind }) => kind === "install" || kind === "bump_out")
      .map(({ day, from }) => ({ day: parseISO(day), from }));
  const before = days();
  await openAs("office");
  await tap(/^JP1043 · Coastal .* Install day 1 of 2 .*, Install$/);
  // Three days on from the first stored day. This has to be queued before the next tap, which
  // opens the date dialog.
  pickNext(addDays(before[0]?.day ?? 0, 3));
  await tap(/ 20\d\d$/);
  user.answers = ["Move both"];
  // The server saves the change but the phone gets no answer, so the checks below cover what
  // happens after a lost answer as well.
  business.faults.set({ fail: "drop after saving", paths: ["lineInstalls:changeDay"] });
  await tap("Save");
  await settle(3_000);
  // Comparing the whole list also proves that the question came once and that no alert about a
  // failed save followed it.
  expect(alerts()).toEqual([["Move Bump out as well?", expect.stringMatching(/^It moves 3 days later too, /)]]);
  // Both days must be exactly three later, with their times of day and their order as before.
  expect(days()).toEqual(before.map(({ day, from }) => ({ day: addDays(day, 3), from })));
});

describe("an event", () => {
  test("keeps its rule, and what a colleague has changed, when it gets a new title and the answer gets lost", async () => {
    const [old] = kept("Clean the big printer");
    await openAs("office", `/calendar-event?id=${old?._id}`);
    expect(screen.getByLabelText(/^Every 2 weeks, Changes apply every time/)).toBeVisible();
    // The phone learns of this change through the refresh on the next line, unlike the move
    // further down, which it is not told of before it saves.
    business.colleague(({ patch }) => patch(events, old?._id ?? "", { description: "Gloves on" }));
    await act(refreshReads);
    await type("What is it?", "Clean the flatbed");
    // The phone hasn't heard of this one yet.
    const moved = { startAt: addDays(old?.startAt ?? 0, 1).getTime(), endAt: addDays(old?.endAt ?? 0, 1).getTime() };
    business.colleague(({ patch }) => patch(events, old?._id ?? "", moved));
    business.faults.set({ fail: "drop after saving", paths: ["calendar:update"] });
    await tap("Save", 2);
    await settle(3_000);
    // Although the answer was lost, the update may be recorded only once.
    expect(business.calls("calendar:update")).toHaveLength(1);
    // The whole record is compared, so a form that sent back the old start, end or description
    // along with its new title would fail here.
    expect(kept("Clean the flatbed")).toEqual([
      { ...old, ...moved, title: "Clean the flatbed", description: "Gloves on", install: false },
    ]);
    expect(alertTitles()).toEqual([]);
  });

  test("that a colleague moves shows it on its form, and a later end there leaves it on its new day", async () => {
    const [old = { _id: "", startAt: 0, endAt: 0 }] = kept("Toolbox talk");
    // Moves the end along with the start, so the event keeps its length.
    const colleagueMovesTo = (startAt: number) =>
      business.colleague(({ patch }) => patch(events, old._id, { startAt, endAt: startAt + old.endAt - old.startAt }));
    await openAs("owner", `/calendar-event?id=${old._id}`);
    colleagueMovesTo(new Date("2031-03-05T07:00").getTime());
    await act(refreshReads);
    const moved = /^Wednesday 5 March, 7:00 am/;
    // Looks every 20 ms, up to 100 times, and stops as soon as the new day shows. One long wait
    // could outlast the short rest that is checked next.
    for (let waited = 0; waited < 100 && !screen.queryByLabelText(moved); waited += 1) await settle(20);
    // A tap that was meant for a button of the form as it was mustn't hit its neighbour.
    expect(screen.getByTestId("resting")).toBeTruthy();
    // Lets the rest end, since the next tap has to count.
    await settle();
    await tap(moved);
    pickNext(new Date("2031-03-05T12:00"));
    await tap("Ends at");
    // No refresh follows, so the form still shows 5 March when it is saved. The picked end was
    // noon on the 5th; the event is now on the 7th, so it must end at noon on the 7th and keep the
    // colleague's start at 7:00.
    colleagueMovesTo(new Date("2031-03-07T07:00").getTime());
    await tap("Save");
    expect(kept("Toolbox talk")).toEqual([
      expect.objectContaining({
        startAt: new Date("2031-03-07T07:00").getTime(),
        endAt: new Date("2031-03-07T12:00").getTime(),
      }),
    ]);
  });

  test("is added once when the answer gets lost", async () => {
    await openAs("installer", "/calendar-event");
    await type("What is it?", "Service the van");
    await tap("Doesn't repeat");
    await tap("Every month");
    business.faults.set({ fail: "drop after saving", paths: ["calendar:create"] });
    await tap("Add to the calendar");
    await settle(10_000);
    // One element means that the lost answer led to no second event. The rule is what the choice
    // "Every month" is stored as.
    expect(kept("Service the van")).toEqual([expect.objectContaining({ rrule: "FREQ=MONTHLY", ownerId: "installer" })]);
    expect(alertTitles()).toEqual([]);
  });

  test("whose first try got no answer is moved when it is saved for another day", async () => {
    await openAs("installer", "/calendar-event?date=2031-03-05");
    await type("What is it?", "Service the van");
    business.faults.set({ fail: "drop after saving", paths: ["calendar:create"], delay: 1_000 });
    await tap("Add to the calendar");
    // Shorter than the delay of 1,000 ms, so the first request is still unanswered when the faults
    // change to 503.
    await settle(400);
    business.faults.set({ fail: 503 });
    await settle(10_000);
    // Without arguments this clears the faults, so the second save can get through.
    business.faults.set();
    pickNext(new Date("2031-03-12"));
    await tap(/^Wednesday 5 March/);
    await tap("Starts on");
    await tap("Add to the calendar");
    await settle(3_000);
    expect(alertTitles()).toEqual(["That may not have saved"]);
    // A single day in the list shows that the second save moved the event that the first one had
    // stored on 5 March, and put no other beside it.
    expect(kept("Service the van").map(({ startAt }) => dayOf(new Date(startAt)))).toEqual(["2031-03-12"]);
  });

  test("of the team can be read by everybody", async () => {
    await openAs("installer", `/calendar-event?id=${kept("Toolbox talk")[0]?._id}`);
    // The event is the owner's, so an installer is told who added it and finds no button to save.
    expect(screen.getByText("Added by Grace Okafor. Only they or an admin can change it.")).toBeVisible();
    expect(screen.queryByLabelText("Save")).toBeNull();
  });

  test("is removed by who made it, with every time it repeats", async () => {
    const [{ _id } = { _id: "" }] = kept("Toolbox talk");
    await openAs("owner", `/calendar-event?id=${_id}`);
    user.answers = ["Remove"];
    await tap("Remove event");
    expect(alerts()).toEqual([
      ["Remove Toolbox talk?", "It comes off the team's calendar. Every time it repeats goes too."],
    ]);
    expect(kept("Toolbox talk")).toEqual([]);
    // An old link to the removed event has to end in an explanation.
    await open(`/calendar-event?id=${_id}`);
    expect(screen.getByText("This event isn't in your calendar any more")).toBeVisible();
  });

  test("of a connected calendar opens there, when its link leads to a web page", async () => {
    const [{ _id } = { _id: "" }] = kept("Dentist");
    await openAs("office");
    // This event comes from a connected calendar and leads to no job, so its row opens the web
    // link and not the form.
    await tap(/^Dentist, /);
    expect(Linking.openURL).toHaveBeenLastCalledWith("https://calendar.example/event/dentist");
    business.colleague(({ patch }) => patch(events, _id, { connected: { webUrl: "tel:1900" } }));
    await open(`/calendar-event?id=${_id}`);
    // Finding the title first proves that the page has loaded; otherwise the missing button on the
    // next line would prove nothing.
    expect(screen.getByText("Dentist")).toBeVisible();
    expect(screen.queryByLabelText("Open in that calendar")).toBeNull();
  });
});

test("who sees an event can't be changed any more while it is being saved", async () => {
  await openAs("office", "/calendar-event?date=2026-12-24");
  await type("What is it?", "Dentist again");
  // Keeps the save under way long enough for the next tap to fall into it.
  business.faults.set({ delay: 1_000 });
  await tap("Add to the calendar");
  await tap(/^The whole team, /);
  expect(screen.getByLabelText(/^Private, /)).toBeChecked();
});

test("what can't be read isn't called nothing, and what could be read still shows", async () => {
  await business.signIn("office");
  // Only the install days fail. The events are read separately and must still be listed, beside
  // the notice that something couldn't be loaded.
  business.faults.set({ fail: 503, paths: ["lineInstalls:range"] });
  await open("/calendar");
  await settle(5_000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  expect(screen.getByLabelText(/^Stocktake, All day/)).toBeVisible();
  business.faults.set();
  await tap("Try again");
  expect(screen.queryByText("Couldn't load this")).toBeNull();
  expect(screen.getByLabelText(/^JP1043 · .* Install day 1 of 2 /)).toBeVisible();
});

test("rows that come in late don't get the tap that was meant for another", async () => {
  const dueDay = dayOf(new Date());
  await askAs("office", business.server).save("todos:add", { text: "Sweep", people: [], channel: "phone", dueDay });
  await business.signIn("office");
  // Fails the first read of the to-dos alone, so that "Sweep" arrives after the other rows are
  // already on the screen.
  business.faults.set({ fail: 503, paths: ["todos:range"], times: 1 });
  await open("/calendar");
  expect(screen.getByLabelText(/^Stocktake, All day/)).toBeVisible();
  // Before the late row comes, the page is neither loading nor resting, so the rest found below
  // must come from that row.
  expect([screen.queryByLabelText("Loading"), screen.queryByTestId("resting")]).toEqual([null, null]);
  // Small steps, so that the check right after still falls within the rest.
  while (!screen.queryByLabelText("Tick off: Sweep")) await settle(5);
  expect(screen.getByTestId("resting")).toBeTruthy();
});

test("on the next morning, what was due yesterday stands on the new day as well", async () => {
  const dueDay = dayOf(new Date());
  await askAs("office", business.server).save("todos:add", { text: "Sweep", people: [], channel: "phone", dueDay });
  await openAs("office");
  expect(screen.getAllByLabelText("Tick off: Sweep")).toHaveLength(1);
  // Moves the clock on by a day while the calendar stays open. Both days are in the fortnight on
  // show whatever the weekday, because it runs 14 days from this week's Monday.
  jest.setSystemTime(addDays(new Date(), 1));
  act(returnToApp);
  await settle();
  // One row stands on the day it was due and one on the new day, as the to-do isn't ticked off.
  expect(screen.getAllByLabelText("Tick off: Sweep")).toHaveLength(2);
});
