/*
 * Runs the site edit screen against a sample server while a colleague changes the same site behind
 * the phone's back. The tests open a part by its address, type, let the colleague save or a
 * request fail, then tap Save or Remove. They judge the result by reading the site through the
 * colleague, so what the phone has cached doesn't count. The signed-in phone user and the business
 * with its faults are set up outside the tests and used by them all.
 */
import { act, fireEvent, screen } from "expo-router/testing-library";
import { queryCache, refreshReads } from "@/app-frame/reading/query-cache";
import type { VenueSite } from "@/records/venue-site";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
const VENUE = "venue-wharfside";

const colleague = () => askAs("owner", business.server);
const readSite = async (): Promise<VenueSite> => {
  const reply = await colleague().read("venueSite:get", { entityId: VENUE });
  return reply?.site ?? {};
};
/** Somebody else changes the site, and this phone hasn't heard of it yet. */
const meanwhile = async (change: (site: VenueSite) => VenueSite) =>
  colleague().save("venueSite:set", { entityId: VENUE, site: change(await readSite()) });

/**
 * An empty index counts as none, so a dock, lift or size opens as a new one. Parts that a site has
 * once ignore it.
 */
const openPart = (part: string, index = "") => open(`/venues/site-edit?entityId=${VENUE}&part=${part}&index=${index}`);

beforeEach(() => business.signIn("office"));

test("two people change two docks and the booking, and everything stays", async () => {
  const { docks: [dockB, kerbside] = [], ...others } = await readSite();
  await openPart("dock", "0");
  await type("Height limit (mm)", "2,500");
  // The fault is limited to one read and set before the invalidation that asks for the site again,
  // so later reads in this test get their answer.
  business.faults.set({ fail: "silence", paths: ["venueSite:get"], times: 1 });
  await act(async () => void queryCache.invalidateQueries());
  // The new dock goes in front, which moves the opened one from place 0 to place 1. A save that
  // went by place would put the height limit on the wrong dock.
  await meanwhile((site) => ({
    ...site,
    booking: { needed: false },
    docks: [
      { id: "new", name: "New" },
      { ...dockB, note: "Gate is stuck" },
      { ...kerbside, max_stay_min: 30 },
    ],
  }));
  await tap("Save", 2);
  expect(business.calls("venueSite:set")).toHaveLength(1);
  // The typed "2,500" is kept as the number 2500, next to the colleague's note on the same dock.
  // The colleague's other changes have to stay as well.
  expect(await readSite()).toEqual({
    ...others,
    booking: { needed: false },
    docks: [
      { id: "new", name: "New" },
      { ...dockB, note: "Gate is stuck", max_height_mm: 2500 },
      { ...kerbside, max_stay_min: 30 },
    ],
    checked: { at: expect.any(String), source: "Checked on the phone" },
  });
  const check = await colleague().read("venueSite:jobCheck", { jobId: "job-1043" });
  // The saved limit reaches the job check: a van of 2.51 m is over 2.5 m.
  expect(check?.vehicles.find(({ name }) => name === "White van")?.why).toEqual(["2.51 m high, the dock takes 2.5 m"]);
});

test("a note that somebody else has written meanwhile is replaced only after a question", async () => {
  const noteNow = async () => (await readSite()).docks?.[0]?.note;
  await openPart("dock", "0");
  await type("Note", "Ask for Ravi");
  await meanwhile(({ docks: [dock, ...docks] = [], ...site }) => ({
    ...site,
    docks: [{ ...dock, name: dock?.name ?? "", note: "Gate code 4711" }, ...docks],
  }));
  await tap("Save");
  expect(alerts().at(-1)).toEqual(["This has changed meanwhile", expect.stringContaining("Gate code 4711")]);
  // No answer was prepared for the question, and the colleague's note is still there.
  expect(await noteNow()).toBe("Gate code 4711");

  await type("Note", "Gate code 4711, ask for Ravi");
  await tap("Save");
  expect(await noteNow()).toBe("Gate code 4711, ask for Ravi");
  // Still the one alert from before: the second save wrote over the note that the user had by then
  // been shown, without asking again.
  expect(alerts()).toHaveLength(1);
});

test("a dock that somebody has removed meanwhile isn't put back, and nothing is saved", async () => {
  await openPart("dock", "0");
  await type("Note", "Ring the bell");
  // Whatever dock came second now stands at place 0, where the removed one was opened.
  await meanwhile(({ docks = [], ...site }) => ({ ...site, docks: docks.slice(1) }));
  const before = await readSite();
  await tap("Save");
  expect(alerts()).toEqual([["That didn't save", expect.stringContaining("taken this off")]]);
  // The comparison is with the site after the removal, so it fails both if the dock comes back and
  // if its neighbour is changed.
  expect(await readSite()).toEqual(before);
  expect(screen.getByLabelText("Note").props.value).toBe("Ring the bell");
});

test("what is typed about a zone stays when somebody removes the zone", async () => {
  await open("/venues/site-edit?entityId=zone-foyer&part=dock");
  await type("Note", "Ring the bell");
  await colleague().save("entities:removeZone", { zoneId: "zone-foyer" });
  await act(refreshReads);
  await settle();
  expect(screen.getByLabelText("Note")).toHaveDisplayValue("Ring the bell");
  await tap("Save");
  expect(alerts()).toEqual([["That didn't save", "This place isn't here any more."]]);
});

// In the first case the lift is stored and only the answer is lost; in the second nothing is
// stored. The next save must replace the lift in one case and add it in the other, which works by
// comparing the site's lifts with what was sent earlier.
test.each(["drop after saving", "drop before saving"] as const)("a new lift is added once: %s", async (fail) => {
  await openPart("lift");
  await type("Name", "Freight lift");
  await type("Carries up to (kg)", "900");
  business.faults.set({ delay: 100, fail, paths: ["venueSite:set"] });
  fireEvent.press(screen.getByLabelText("Save"));
  // The 150 ms outlast the delay of 100 ms, so the save has met its own fault before the next one
  // is set.
  await act(() => jest.advanceTimersByTimeAsync(150));
  // The reads that would tell what became of it fail, too.
  business.faults.set({ fail: "drop before saving", paths: ["venueSite:get"] });
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  business.faults.set();
  expect(alertTitles()).toEqual(["That may not have saved"]);
  await type("Note", "Pads first");
  await tap("Save");
  const freight = (await readSite()).lifts?.filter(({ name }) => name === "Freight lift");
  expect(freight).toHaveLength(1);
  expect(freight?.[0]).toMatchObject({ id: "freight-lift", capacity_kg: 900, note: "Pads first" });
});

test("a part is removed once the user has said so, and the others stay", async () => {
  const { booking, lifts, ...others } = await readSite();
  await openPart("lift", "0");
  await tap("Remove goods lift");
  expect((await readSite()).lifts).toEqual(lifts);
  user.answers = ["Remove"];
  await tap("Remove goods lift");
  expect(alerts().at(-1)).toEqual(["Remove the goods lift?", "Jobs at this place stop showing it."]);
  // The venue starts with a single lift, so taking it off leaves an empty list rather than no
  // list.
  expect(await readSite()).toMatchObject({ ...others, booking, lifts: [], checked: {} });
});

test("nothing can be typed until the site could be read", async () => {
  business.faults.set({ fail: 503, paths: ["venueSite:get"] });
  await openPart("booking");
  await settle(10_000);
  expect(screen.queryByLabelText("Save")).toBeNull();
  business.faults.set();
  await tap("Try again");
  // The number field holds text, hence "48" and not 48.
  expect(screen.getByLabelText("How far ahead (hours)").props.value).toBe("48");
});
