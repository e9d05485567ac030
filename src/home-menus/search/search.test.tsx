import { screen } from "expo-router/testing-library";
import { open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { events } from "../../../sample-server/areas/calendar/tables";
import { entities } from "../../../sample-server/areas/entities/tables";

const business = sampleBusiness();
const BOX = "Jobs, people, companies, venues, emails…";

async function searchFor(words: string): Promise<void> {
  await type(BOX, words);
  await settle(300);
}

test("a job is found by its number, those of its papers and orders, its customer, and by half a word with a slip in it", async () => {
  await business.signIn("office");
  const app = await open("/search");
  await searchFor("b");
  expect(business.calls("search:palette")).toEqual([]);
  await searchFor("brigtw");
  expect(screen.getByText("Related")).toBeVisible();
  for (const [number, job] of [
    ["ji1025-2", /1025 · Shade cloth/],
    ["BW-0071", /^JP1042 · Brightwater/],
    ["luna windows", /Surgery windows/],
  ] as const) {
    await searchFor(number);
    expect(screen.getByLabelText(job)).toBeVisible();
  }
  await searchFor("1042");
  await tap(/^JP1042 · Brightwater Cafe/);
  expect(app.getPathname()).toBe("/jobs/job-1042");
});

test("an archived job is found by its number and its name, behind the others, and not by its customer", async () => {
  await business.signIn("office");
  business.colleague(({ patch }) => patch(entities, "job-1042", { name: "Film posters, once more" }));
  await open("/search");
  await searchFor("1003");
  expect(screen.getByLabelText(/^JA1003 · Film posters/)).toBeVisible();
  await searchFor("film posters");
  const jobs = screen.getAllByLabelText(/^J\w\d+ · /).map(({ props }) => props.accessibilityLabel);
  expect(jobs).toEqual([expect.stringMatching(/^JP1042/), expect.stringMatching(/^JA1003/)]);
  await searchFor("old regal");
  expect(screen.queryByLabelText(/Film posters/)).toBeNull();
});

test("a street or suburb finds who and what is there, and the jobs that go up there", async () => {
  await business.signIn("office");
  business.colleague(({ patch }) => patch(entities, "job-1048", { number: 2009 }));
  await open("/search");
  for (const [place, found] of [
    ["118 Miller", /^JP1045 · Hoarding/],
    ["wharf road", /^Wharfside Convention Centre/],
    ["Drummoyne", /^JP1056 · New signs/],
  ] as const) {
    await searchFor(place);
    expect(screen.getByLabelText(found)).toBeVisible();
  }
  await searchFor("2009");
  const [first, ...others] = screen.getAllByLabelText(/^J\w\d+ · /);
  expect(first).toHaveAccessibleName(/^JP2009 · Lease boards/);
  expect(others).not.toEqual([]);
});

test("a question finds guides first, and what isn't there is handed to the assistant", async () => {
  await business.signIn("office");
  const app = await open("/search");
  await searchFor("how do I send artwork");
  await tap(/^Send artwork to approve/);
  expect(app.getPathname()).toBe("/guides/send-artwork-to-approve");
});

test("nothing found leads to the assistant", async () => {
  await business.signIn("office");
  await open("/search");
  await searchFor("JP21284");
  expect(screen.getByText("Nothing found")).toBeVisible();
  await tap("Ask your assistant");
  expect(screen.getByDisplayValue("Find “JP21284”")).toBeVisible();
});

test("a wider search that fails is left out", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: ["/api/search"] });
  await open("/search");
  await searchFor("brigtw");
  expect(screen.getByText("Nothing found")).toBeVisible();
});

test("what lasts all day is found on its day, also where that began the evening before", async () => {
  await business.signIn("office");
  business.colleague(({ patch }) =>
    patch(events, "event-1", { allDay: true, startAt: new Date("2025-03-05T21:00").getTime() }),
  );
  await open("/search");
  await searchFor("toolbox");
  expect(screen.getByLabelText(/^Toolbox talk, Thu 6 Mar 2025/)).toBeVisible();
});
