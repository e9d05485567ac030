import { addDays } from "date-fns/addDays";
import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { goTo } from "@/app-frame/opening/open-screen";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { dayOf } from "@/records/time";
import { changesDate } from "@/testing/job-dates";
import { pressBack } from "@/testing/phone/back-button";
import { pickNext } from "@/testing/phone/date-dialog";
import { alert, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../sample-server/areas/entities/tables";
import { jobDates } from "../../sample-server/areas/job-dates/tables";
import { askAs } from "../../sample-server/ask-as";
import { type InstallPart, lastInstallParts } from "./last-picked";

const business = sampleBusiness();

beforeEach(() => {
  lastInstallParts.clear();
});

function openPart(jobId: string, part: InstallPart) {
  lastInstallParts.set(jobId, part);
  return open(`/jobs/${jobId}?tab=install`);
}

async function pickDay(day: Date) {
  pickNext(day);
  await tap(/\d{4}$/);
}

const inDays = (days: number) => addDays(new Date(), days);
const installDays = (jobId: string) =>
  business.server.store
    .list(jobDates, { jobId })
    .filter(({ kind }) => kind === "install" || kind === "bump_out")
    .map(({ day, note }) => [day, note]);
/** The job's venue and zone. */
const placeOf = (jobId: string) => {
  const { store } = business.server;
  const { venueId = "", zoneId = "" } = store.find(entities, jobId) ?? {};
  return [venueId, zoneId].map((id) => store.find(entities, id)?.name);
};
const lastAlert = () => alert.mock.calls.at(-1)?.slice(0, 2);

describe("the office and the install days", () => {
  beforeEach(() => business.signIn("office"));

  test("a day whose addition got no answer isn't added twice, and keeps what was typed", async () => {
    await openPart("job-1050", "days");
    await tap("Add the install day");
    await pickDay(inDays(3));
    await type("Note for the day (optional)", "Ring the bell");
    business.faults.set({ fail: "drop after saving", paths: ["lineInstalls:addDay", "lineInstalls:forJob"] });
    await tap("Add day", 2);
    await settle(10_000);
    expect(lastAlert()?.[0]).toBe("That may not have saved");
    business.faults.set();
    await type("Note for the day (optional)", "Ring twice");
    await pickDay(inDays(4));
    business.faults.set({ fail: "drop after saving", paths: ["lineInstalls:changeDay"], times: 1 });
    await tap("Add day");
    expect(installDays("job-1050")).toEqual([[dayOf(inDays(4)), "Ring twice"]]);
    expect(screen.getByLabelText(/No set hours · 0 lines Ring twice/)).toBeVisible();
  });

  test("a day moves with the job's other one, and comes off after a question, also when the answer gets lost", async () => {
    await openPart("job-1043", "days");
    await tap(/^Install day 1 · /);
    await pickDay(inDays(3));
    expect(screen.getByText(/^The 4 lines on it move to/)).toBeVisible();
    user.answers = ["Move both"];
    await tap("Save", 2);
    expect(lastAlert()).toEqual([
      "Move Bump out as well?",
      "It moves 2 days later too, keeping its hours. Choose Cancel to move only this one.",
    ]);
    expect(installDays("job-1043").map(([day]) => day)).toEqual([dayOf(inDays(3)), dayOf(inDays(5))]);

    await tap(/^Bump out · /);
    user.answers = ["Take it off"];
    business.faults.set({ delay: 600, fail: "drop after saving", paths: ["lineInstalls:removeDay"] });
    await tap("Take this bump out off");
    business.faults.set({ fail: "drop after saving", paths: ["lineInstalls:forJob"], times: 3 });
    await settle(5000);
    expect(lastAlert()).toEqual(["Take bump out off the job?", "Nothing is on it yet."]);
    expect(screen.getByText("Install day")).toBeVisible();
  });

  test("a day that a colleague has just moved stays where it is when it becomes the bump out", async () => {
    await openPart("job-1043", "days");
    await tap(/^Install day 1 · /);
    const day = dayOf(inDays(8));
    business.colleague(changesDate("job-1043", "date-install-1043", { day }));
    await tap("Bump out");
    expect(screen.getByRole("button", { name: "Bump out" })).toBeSelected();
    await tap("Save");
    expect(business.server.store.find(jobDates, "date-install-1043")).toMatchObject({ day, kind: "bump_out" });
  });

  test("a note for a day leaves it where a colleague has moved it", async () => {
    await openPart("job-1043", "days");
    await tap(/^Install day 1 · /);
    const moved = { day: dayOf(inDays(8)), from: "09:00" } as const;
    business.colleague(changesDate("job-1043", "date-install-1043", moved));
    await act(refreshReads);
    await type("Note for the day (optional)", "Ring the bell");
    await tap("Save");
    expect(alert).not.toHaveBeenCalled();
    expect(business.server.store.find(jobDates, "date-install-1043")).toMatchObject({
      ...moved,
      note: "Ring the bell",
    });
  });

  test("days that moved along in a save without an answer are brought back with the one that is put back", async () => {
    const before = installDays("job-1043");
    await openPart("job-1043", "days");
    await tap(/^Install day 1 · /);
    await pickDay(inDays(3));
    user.answers = ["Move both"];
    business.faults.set({ delay: 250, fail: "drop after saving", paths: ["lineInstalls:changeDay"] });
    await tap("Save");
    business.faults.set({ fail: "drop after saving", paths: ["lineInstalls:forJob"] });
    await settle(15_000);
    expect(lastAlert()?.[0]).toBe("That may not have saved");
    expect(installDays("job-1043")).not.toEqual(before);
    business.faults.set();

    await pickDay(inDays(1));
    await tap("Save");
    expect(lastAlert()?.[1]).toMatch(/^It moves 2 days earlier too/);
    expect(installDays("job-1043")).toEqual(before);
  });

  test("a line's new start leaves it on the day that a colleague has just put it on", async () => {
    const day = dayOf(inDays(8));
    await openPart("job-1043", "days");
    await tap(/^01 Wall graphic/);
    const colleague = askAs("owner", business.server);
    const graphic = async () =>
      (await colleague.read("lineInstalls:forJob", { jobId: "job-1043" })).lines.find(({ code }) => code === "01");
    await colleague.save("lineInstalls:set", { lines: [await graphic()], day });
    fireEvent(screen.getByLabelText("Start time"), "valueChange", true);
    await tap("Save");
    expect((await graphic())?.slot).toEqual({ day, from: "07:00" });
  });

  test("a line gets hours of its own, and goes back to the job's day", async () => {
    await openPart("job-1043", "days");
    await tap(/^04 Banner/);
    expect(screen.getByText(/^This line has no Installation step yet/)).toBeVisible();
    fireEvent(screen.getByLabelText("Start time"), "valueChange", true);
    business.faults.set({ fail: 503, paths: ["lineInstalls:set"], times: 1 });
    await tap("Save");
    expect(lastAlert()?.[0]).toBe("That didn't save");
    business.faults.set({ fail: "drop after saving", paths: ["lineInstalls:set"] });
    await tap("Save");
    await settle(3000);
    await tap(/^04 Banner, from 7 am/);
    await tap("Use the job's day");
    await settle(3000);
    expect(screen.getByLabelText("04 Banner, The day's hours")).toBeVisible();
    expect(alert).toHaveBeenCalledTimes(1);
  });
});

describe("the office and the venue", () => {
  beforeEach(() => business.signIn("office"));

  test("a job changes its zone, and its venue comes off after a question, though the answers get lost", async () => {
    await openPart("job-1043", "site");
    await tap("Zone, Hall A");
    business.faults.set({ fail: "drop after saving", paths: ["entities:setJobZone", "entities:setJobVenue"] });
    await tap("Hall B");
    expect(placeOf("job-1043")).toEqual(["Wharfside Convention Centre", "Hall B"]);

    await tap("Venue, Wharfside Convention Centre");
    user.answers = ["Take it off"];
    await tap("Take the venue off this job");
    expect(placeOf("job-1043")).toEqual([undefined, undefined]);
    expect(alert).toHaveBeenCalledTimes(1);
  });

  test("a venue is looked for by the job's address, and a room at one becomes the job's zone", async () => {
    await openPart("job-1047", "site");
    await tap("Venue, add");
    await tap("✨ Find “Suite 2”");
    expect(screen.getByDisplayValue("Suite 2, 18 Bay Street")).toBeVisible();
    await type("Find a venue, or a room at one", "Wine cellar at Ellery");
    await tap("Wine cellar at The Ellery Hotel, Sydney · new zone", 2);
    expect(business.calls("entities:setJobPlace")).toHaveLength(1);
    expect(placeOf("job-1047")).toEqual(["The Ellery Hotel", "Wine cellar"]);
    expect(screen.getByLabelText("Zone, Wine cellar")).toBeVisible();
  });

  test("a new venue whose addition got no answer is offered, not added twice", async () => {
    await openPart("job-1050", "site");
    await tap("Venue, add");
    await type("Find a venue, or a room at one", "Loft, Old boatshed");
    await tap("Add “Loft, Old boatshed” as a new venue");
    pressBack();
    await tap("Add “Loft, Old boatshed” as a new venue");
    expect(screen.getByText("“Loft” is a room there")).toBeVisible();
    user.answers = ["Add it"];
    business.faults.set({ fail: "drop after saving", paths: ["entities:setJobPlace", "entities:jobVenue"] });
    await tap("Add Loft at Old boatshed", 2);
    await settle(10_000);
    expect(lastAlert()?.[0]).toBe("That may not have saved");
    business.faults.set({ fail: "drop after saving", paths: ["entities:setJobPlace"] });
    await tap("Loft at Old boatshed, No address yet", 2);
    expect(placeOf("job-1050")).toEqual(["Old boatshed", "Loft"]);
    expect(business.server.store.list(entities, { name: "Old boatshed" })).toHaveLength(1);
    expect(business.server.store.list(entities, { name: "Loft" })).toHaveLength(1);
    expect(screen.getByLabelText("Venue, Old boatshed")).toBeVisible();
  });

  test("a new venue that is half typed isn't left without a question", async () => {
    const app = await open("/venues/pick?text=Old%20boatshed");
    await tap("Add “Old boatshed” as a new venue");
    await type("Address (optional)", "3 Slipway Lane");
    await act(async () => pressBack());
    await act(async () => router.back());
    await act(async () => goTo("/"));
    await tap("Back to search");
    expect(alertTitles()).toEqual(Array(4).fill("Leave without saving?"));
    expect(screen.getByLabelText("Address (optional)")).toHaveDisplayValue("3 Slipway Lane");
    user.answers = ["Leave it"];
    await tap("Back to search");
    expect(screen.getByLabelText("Find a venue, or a room at one")).toHaveDisplayValue("Old boatshed");
    act(() => router.back());
    expect(app.getPathname()).toBe("/");
  });

  test("a search that failed doesn't say that there is no such venue", async () => {
    business.faults.set({ fail: 503, paths: ["entities:findVenues"] });
    const app = await open("/venues/pick?text=Ellery");
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect(screen.queryByText("No venue called that on file")).toBeNull();
    business.faults.set();
    await tap("Try again");
    await tap(/^The Ellery Hotel/);
    expect(app.getPathname()).toBe("/venues/venue-ellery");
  });
});

test("an installer hears that there is no install day yet", async () => {
  await business.signIn("installer");
  await openPart("job-1050", "days");
  expect(screen.getByText("No install day yet.")).toBeVisible();
});

test("an installer sees the days and the way there, and changes nothing", async () => {
  await business.signIn("installer");
  const app = await openPart("job-1043", "days");
  await tap(/^Install day 1 · /);
  await tap(/^01 Wall graphic/);
  expect(screen.queryByLabelText("Cancel")).toBeNull();
  expect(screen.queryByLabelText(/^Add/)).toBeNull();

  await tap("Site");
  await tap("Open Street View in Maps");
  expect(Linking.openURL).toHaveBeenLastCalledWith(expect.stringContaining("map_action=pano"));
  await tap(/^Loading dock B/);
  expect(Linking.openURL).toHaveBeenLastCalledWith(expect.stringContaining("destination=-33.871%2C151.1951"));
  await tap("Zone, Hall A");
  await tap("Venue, Wharfside Convention Centre");
  expect(app.getPathname()).toBe("/venues/venue-wharfside");
});
