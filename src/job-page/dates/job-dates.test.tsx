/*
 * Goes through a job's dates as somebody on the phone would: adding, changing and taking them off,
 * ticking them, and copying them with a job. The tests tap and type on opened pages, then look
 * both at the screen and at the rows in the sample server's store. business.faults makes chosen
 * calls fail, lose their answer or take long, while business.colleague changes a row behind an
 * open sheet. user.answers has to be filled before the tap that raises the question.
 */
import { addDays } from "date-fns/addDays";
import { isWeekend } from "date-fns/isWeekend";
import { nextSaturday } from "date-fns/nextSaturday";
import { parseISO } from "date-fns/parseISO";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { dayOf } from "@/records/time";
import { changesDate } from "@/testing/job-dates";
import { pickNext } from "@/testing/phone/date-dialog";
import { alert, alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { jobDates } from "../../../sample-server/areas/job-dates/tables";
import { lastTabs } from "../last-picked";

const business = sampleBusiness();

// The last picked tabs outlive a page, so one test could otherwise open a job on the tab that
// another has left.
beforeEach(() => lastTabs.clear());

/**
 * What an alert about a failed save is called with; only its title is fixed.
 */
const didntSave = ["That didn't save", expect.any(String), expect.anything(), expect.anything()];

/**
 * Reads the store and not the screen, so it shows what the server has really kept.
 */
const datesOf = (jobId: string) => business.server.store.list(jobDates, { jobId });
/**
 * A weekend day, for which the server suggests a better one. On a Saturday this gives the one a
 * week later.
 */
const saturday = () => nextSaturday(new Date());

describe("the office", () => {
  beforeEach(() => business.signIn("office"));

  test("adds an install day, takes the server's advice and finds it on the job", async () => {
    await open("/jobs/job-1050");
    expect(screen.getByText("No dates yet.")).toBeVisible();
    await tap(/^Add a date/);
    await tap("Install. We put it up on site");
    pickNext(saturday());
    await tap(/\d{4}$/);
    await type("Note (optional)", "Ring the bell");
    await tap("Add Grace Okafor");
    user.answers = ["Use that"];
    await tap("Add install", 2);

    // The Saturday is what gets added. The better day comes afterwards as a change of its own,
    // which is why the stored day is looked at separately below.
    expect(business.calls("jobDates:add")).toEqual([
      { jobId: "job-1050", kind: "install", day: dayOf(saturday()), note: "Ring the bell", userIds: ["owner"] },
    ]);
    const [date] = datesOf("job-1050");
    expect(isWeekend(parseISO(date?.day ?? ""))).toBe(false);
    expect(screen.getByLabelText(/^Install · .*, Grace · Ring the bell/)).toBeVisible();
  });

  // In both cases the first try has put the date on the server. In the first, the reads get lost
  // as well, so the app can't find out; in the second, only the move to the better day fails.
  test.each<[string, Parameters<typeof business.faults.set>[0], string]>([
    [
      "got no answer",
      { fail: "drop after saving", paths: ["jobDates:add", "jobDates:list"] },
      "That may not have saved",
    ],
    ["went through, but not the better day", { fail: 503, paths: ["jobDates:change"] }, "That didn't save"],
  ])("doesn't add a date twice when the first try %s", async (_what, fault, said) => {
    await open("/job-date?jobId=job-1050");
    await tap("Install. We put it up on site");
    pickNext(saturday());
    await tap(/\d{4}$/);
    await type("Note (optional)", "Ring the bell");
    business.faults.set(fault);
    user.answers = ["Use that"];
    await tap("Add install");
    await settle(10_000);
    // Only the last alert counts, as the question about the better day is an alert, too.
    expect(alertTitles().at(-1)).toBe(said);
    expect(screen.getByDisplayValue("Ring the bell")).toBeVisible();
    business.faults.set();

    // A different note tells the second try from the first: a single row with the new words means
    // that the date was changed, and not added again.
    await type("Note (optional)", "Ring twice");
    await tap("Add install");
    expect(datesOf("job-1050")).toEqual([expect.objectContaining({ note: "Ring twice" })]);
    expect(screen.queryByLabelText("Add install")).toBeNull();
  });

  test("a note leaves everything else on the date as a colleague has put it, also when the answer gets lost", async () => {
    await open("/jobs/job-1042");
    await tap(/^Install · /);
    const moved = { day: dayOf(addDays(new Date(), 12)), from: "09:00", to: undefined, tbc: true } as const;
    const people = { userIds: ["installer", "printer"] };
    business.colleague(changesDate("job-1042", "date-install-1042", { ...moved, ...people }));
    // Has the open sheet take in the colleague's version before anything is typed.
    await act(refreshReads);
    await type("Note (optional)", "Ring the bell");
    await tap("Add Grace Okafor");
    business.faults.set({ fail: "drop after saving", paths: ["jobDates:change"] });
    await tap("Save");
    await settle(3000);
    // The change did reach the server, so the app has to find that out by reading and must not
    // warn.
    expect(alertTitles()).toEqual([]);
    expect(datesOf("job-1042")).toContainEqual(
      expect.objectContaining({ ...moved, note: "Ring the bell", userIds: ["installer", "printer", "owner"] }),
    );
    expect(screen.queryByLabelText("Save")).toBeNull();
  });

  test("an earlier start leaves the finish as a colleague has put it", async () => {
    await open("/jobs/job-1042");
    await tap(/^Install · /);
    // No refresh follows, so the sheet still has the old finish when it is saved.
    business.colleague(changesDate("job-1042", "date-install-1042", { to: "17:00" }));
    pickNext(new Date("2031-03-06T06:00"));
    await tap(/^Start time, /);
    await tap("Save");
    // Had the whole form been sent, the old finish would have replaced 17:00.
    expect(datesOf("job-1042")).toContainEqual(expect.objectContaining({ from: "06:00", to: "17:00" }));
  });

  test("who is put on a date goes onto it as a colleague has just left it", async () => {
    await open("/jobs/job-1042");
    await tap(/^Install · /);
    const theirs = { day: dayOf(addDays(new Date(), 12)), from: "09:00", note: "Ring the bell" } as const;
    // The installer is taken off here while the sheet still shows them.
    business.colleague(changesDate("job-1042", "date-install-1042", { ...theirs, userIds: ["printer"] }));
    await tap("Add Grace Okafor");
    await tap("Save");
    // The owner is added to the colleague's list, not to the one the sheet was opened with, so the
    // installer doesn't come back.
    expect(datesOf("job-1042")).toContainEqual(expect.objectContaining({ ...theirs, userIds: ["printer", "owner"] }));
    // Only the people differ, so useSaveDate goes straight to jobDates:setPeople.
    expect(business.calls("jobDates:change")).toEqual([]);
  });

  test("what is put back after a try that came half-way is put back on the server, too", async () => {
    // A function, so that each call looks the row up again.
    const install = () => datesOf("job-1042").find(({ _id }) => _id === "date-install-1042");
    const before = install();
    await open("/jobs/job-1042");
    await tap(/^Install · /);
    // Passing true switches TBC on, so the date is then not confirmed.
    const confirmed = (isTbc: boolean) =>
      fireEvent(screen.getByLabelText("TBC, not confirmed yet"), "valueChange", isTbc);
    confirmed(true);
    await tap("Bump out");
    expect(screen.getByRole("button", { name: "Bump out" })).toBeSelected();
    await tap("Add Grace Okafor");
    await type("Note (optional)", "Ring the bell");
    // Only the second of the two calls fails: the date is changed by then, its people are not.
    business.faults.set({ fail: 503, paths: ["jobDates:setPeople"] });
    await tap("Save");
    expect(alerts()).toEqual([
      ["That didn't save", expect.stringMatching(/^The date itself is saved, but who's on it/)],
    ]);
    expect(install()).toMatchObject({ kind: "bump_out", tbc: true });
    business.faults.set();

    // From here on the form goes back to what it was opened with. Compared with those first values
    // nothing would seem changed, and the server would keep the bump out and the TBC.
    confirmed(false);
    await tap("Install");
    await tap("Grace Okafor  ✕");
    await type("Note (optional)", "Power is off until 9");
    await tap("Save");
    // toEqual skips fields that are undefined, so a missing type will do, but tbc has to be stored
    // as false.
    expect(install()).toEqual({ ...before, type: undefined, tbc: false });
  });

  // Leaves the sheet open after a save that changed the date, gave it another id and failed to set
  // its people.
  async function saveUnderNewId() {
    const ask = globalThis.fetch;
    // Lets the real call through first and only then renames the row, so the note is already
    // stored on it. The reply is replaced to name the new id; calls other than jobDates:change
    // keep theirs.
    globalThis.fetch = async (address, request) => {
      const reply = await ask(address, request);
      if (!String(request?.body).includes("jobDates:change")) return reply;
      business.colleague(changesDate("job-1042", "date-install-1042", { _id: "date-moved" }));
      return Response.json({ value: { id: "date-moved" } });
    };
    await open("/jobs/job-1042");
    await tap(/^Install · /);
    await type("Note (optional)", "Ring the bell");
    await tap("Add Grace Okafor");
    // Fails once only, so that the next save can set the people.
    business.faults.set({ fail: 503, paths: ["jobDates:setPeople"], times: 1 });
    await tap("Save");
    expect(alerts()).toEqual([
      ["That didn't save", expect.stringMatching(/^The date itself is saved, but who's on it/)],
    ]);
  }

  // The second save has only the people left to send, and they must go to "date-moved", as the old
  // id no longer exists.
  test("a date that has another id once it is changed is found again when only its people weren't saved", async () => {
    await saveUnderNewId();
    await tap("Save");
    expect(datesOf("job-1042")).toContainEqual(
      expect.objectContaining({ _id: "date-moved", note: "Ring the bell", userIds: expect.arrayContaining(["owner"]) }),
    );
    expect(screen.queryByLabelText("Save")).toBeNull();
  });

  // useSaveDate sets the new id before it puts the people on, so the sheet knows it although the
  // save as a whole failed.
  test("a date that has another id once it is changed comes off under that one", async () => {
    await saveUnderNewId();
    user.answers = ["Take it off"];
    await tap("Take this date off");
    expect(datesOf("job-1042").map(({ _id }) => _id)).not.toContain("date-moved");
  });

  test("nothing more can be chosen while a date is being saved, or it would be lost", async () => {
    await open("/jobs/job-1042");
    await tap(/^Install · /);
    await type("Note (optional)", "Ring the bell");
    // Keeps the save under way while the controls are looked at.
    business.faults.set({ delay: 1000 });
    await tap("Save");
    for (const label of ["Bump out", "Add Grace Okafor", /\d{4}$/]) expect(screen.getByLabelText(label)).toBeDisabled();
    // Presses the words beside the switch, as these might still work when the switch itself is off
    // limits. The stored date shows that they don't.
    fireEvent.press(screen.getByText("TBC: not confirmed yet"));
    await settle(5000);
    expect(datesOf("job-1042")).not.toContainEqual(expect.objectContaining({ tbc: true }));
  });

  /** The answer gets lost, and so do that many reads after it. */
  async function takeOffLosing(reads?: number) {
    // The delay keeps the removal out while the next fault is set.
    business.faults.set({ delay: 600, fail: "drop after saving", paths: ["jobDates:remove"] });
    await tap("Take this date off");
    // Set after the tap, so that it meets the reads which check on the removal. With 0 none of
    // them is lost; without a number they fail until the faults are cleared.
    business.faults.set({ fail: "drop after saving", paths: ["jobDates:list"], times: reads });
    await settle(10_000);
    business.faults.set();
  }

  test.each<[string, () => Promise<void>]>([
    ["", () => tap("Take this date off")],
    [", also when the answer gets lost", () => takeOffLosing(0)],
    [", also when the next reads get lost with it", () => takeOffLosing(3)],
  ])("takes a date off after a question%s", async (_how, takeOff) => {
    await open("/jobs/job-1042");
    await tap(/^Install · /);
    // No answer is lined up for this first question, so the date has to stay.
    await tap("Take this date off");
    expect(datesOf("job-1042")).toHaveLength(1);
    user.answers = ["Take it off"];
    await takeOff();
    // The question is still the last alert, so none about a failed save has come after it.
    expect(alert).toHaveBeenLastCalledWith(
      "Take install off the job?",
      "The 13 lines on it go back on the job's install date.",
      ...Array(2).fill(expect.anything()),
    );
    expect(screen.queryByLabelText(/^Install · /)).toBeNull();
  });

  // Both ways to the same install date: its row among the dates, and its day on the install tab.
  const DATES = [
    ["date", "/jobs/job-1042", /^Install · /, "Take this date off"],
    ["day on site", "/jobs/job-1042?tab=install", / · 13 lines/, "Take this day off"],
  ] as const;

  test.each(DATES)(
    "a %s comes off after its user has moved it, and lost the answer",
    async (_what, address, row, off) => {
      await open(address);
      await tap(row);
      pickNext(new Date("2031-03-06T12:00"));
      await tap(/\d{4}$/);
      // Names the calls of both sheets, so that one fault serves either row of the table.
      business.faults.set({
        delay: 250,
        fail: "drop after saving",
        paths: ["jobDates:change", "lineInstalls:changeDay"],
      });
      await tap("Save");
      business.faults.set({ fail: "drop after saving", paths: ["jobDates:list", "lineInstalls:forJob"] });
      await settle(10_000);
      business.faults.set();
      user.answers = ["Take it off"];
      await tap(off);
      // Titles that end in a question mark are questions and are left out. What remains is the one
      // warning about the move; taking the date off adds none.
      expect(alertTitles().filter((title) => !title.endsWith("?"))).toEqual(["That may not have saved"]);
      expect(datesOf("job-1042").map(({ kind }) => kind)).not.toContain("install");
    },
  );

  test("a date that an earlier try has taken off after all is off", async () => {
    await open("/jobs/job-1042");
    await tap(/^Install · /);
    // One answer for each alert in turn: the question, the warning that it may not have saved, and
    // the question again.
    user.answers = ["Take it off", "OK", "Take it off"];
    await takeOffLosing();
    // The date is gone from the server already, so this try finds nothing to take off and still
    // has to end well.
    await tap("Take this date off");
    expect(alertTitles().filter((title) => !title.endsWith("?"))).toEqual(["That may not have saved"]);
    expect(screen.queryByLabelText(/^Install · /)).toBeNull();
  });

  test("a job can be copied before it is known where its dates go", async () => {
    // Leaves the plan for the dates without an answer. The button must not wait for it.
    business.faults.set({ fail: "silence", paths: ["jobs:datesPlan"], every: 2 });
    await open("/duplicate-job?id=job-1055&name=Market");
    expect(screen.queryByText("Where the dates go")).toBeNull();
    expect(screen.getByLabelText("Copy the job")).toBeEnabled();
  });

  test("copies a job once, with its dates moved and another one added", async () => {
    await open("/duplicate-job?id=job-1055&name=Market");
    pickNext(new Date("2031-03-06T12:00"));
    await tap(/\d{4}$/);
    await settle();
    expect(screen.getByText(/^Thu 6 Mar 2031/)).toBeVisible();
    await tap("Add a date");
    await tap("Crane day. The crane is booked and the street is closed");
    await tap("Add crane day");

    // The first try fails outright. The second gets through but loses its answers, both for the
    // copy and for the added date.
    business.faults.set({ fail: 503, paths: ["jobs:duplicate"] });
    await tap("Copy the job");
    expect(alert).toHaveBeenLastCalledWith(...didntSave);
    business.faults.set({ fail: "drop after saving", paths: ["jobs:duplicate", "jobDates:add"] });
    await tap("Copy the job", 2);
    await settle(1000);
    // Only the outright failure was worth an alert; the lost answers were cleared up without one.
    expect(alertTitles()).toHaveLength(1);

    const copies = business.server.store.list(entities, { kind: "project", name: "Night market, Gate 4" });
    // The job itself and one copy. A third would mean that a repeated try had copied it again.
    expect(copies).toHaveLength(2);
    const dates = datesOf(copies[1]?._id ?? "");
    // The event lands on the picked day and the install keeps its place one day ahead. The crane
    // day was added without picking a day, so it is on today's.
    expect(dates.map(({ kind, type, day }) => [type ?? kind, day])).toEqual([
      ["install", "2031-03-05"],
      ["event", "2031-03-06"],
      ["crane", dayOf(new Date())],
    ]);
    await settle();
    expect(screen.getByText("Night market, Gate 4")).toBeVisible();
  });
});

test("an installer ticks dates off, and changes nothing else", async () => {
  await business.signIn("installer");
  await open("/jobs/job-1042");
  expect(screen.queryByLabelText(/^Add a date/)).toBeNull();
  // Long enough to see that the tick doesn't change before the server has answered.
  business.faults.set({ delay: 2000 });
  await tap("Tick Install done");
  expect(screen.getByLabelText("Tick Install done")).toBeVisible();
  await settle(2000);
  business.faults.set();
  expect(screen.getByLabelText("Install is done. Tap to untick.")).toBeVisible();
  expect(datesOf("job-1042")).toContainEqual(expect.objectContaining({ done: true }));
  await tap(/^Install · /);
  // The row has no press handler for those who can't edit, so no sheet with a Cancel button opens.
  expect(screen.queryByLabelText("Cancel")).toBeNull();
});
