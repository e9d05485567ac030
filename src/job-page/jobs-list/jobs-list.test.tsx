/*
 * Drives the jobs list as a person would: it signs in to a sample business, opens an address,
 * types and taps, then reads the accessibility labels on screen and the arguments of the calls
 * that came in. The tests share one `business`, whose `faults` slow answers down or make chosen
 * calls fail. Time moves by Jest's timers, so a test that sets a delay has to step past it before
 * it looks for the answer. Where a test is about a delay or a failure, signing in comes before the
 * fault is set.
 */
import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { org } from "../../../sample-server/areas/orgs/tables";

const business = sampleBusiness();

/**
 * `act` lets React finish the updates that the timers set off before the next expectation reads
 * the screen.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function openJobs(as: "office" | "installer", address = "/jobs") {
  await business.signIn(as);
  await open(address);
}

/**
 * Each text replaces the whole field, and settling comes once, after the last. Several texts thus
 * stand for typing without a pause, and one text for typing and then stopping.
 */
async function type(...texts: string[]) {
  for (const text of texts) fireEvent.changeText(screen.getByLabelText("Job number, name or customer"), text);
  await settle();
}

/**
 * `getByRole` throws unless exactly one button is selected, so this also checks that there is a
 * single chosen segment.
 */
const segment = () => screen.getByRole("button", { selected: true }).props.accessibilityLabel;
const asked = () => business.calls("entities:jobCards");

test("a job is found by its stage and a search, and opened", async () => {
  await openJobs("office");
  expect(screen.getByLabelText(/^Patrol flags and beach signs, JP1044 · .*, In progress, 2 days late$/)).toBeVisible();
  await tap("Quoting, 4");
  expect(screen.queryByLabelText(/^Patrol flags/)).toBeNull();
  expect(screen.getByLabelText(/^Lantern festival, .*, Quoting, In 2 months$/)).toBeVisible();

  await type("w");
  // One letter is below the two that `cardsAsked` wants, so the arguments are still those of the
  // bare stage.
  expect(asked().at(-1)).toEqual({ stage: "quoting", limit: 300 });
  await type("riv", "riverside");
  expect(asked().at(-1)).toEqual({ stage: "quoting", limit: 300, search: "riverside" });
  // One call with a search means that "riv" was typed over before the pause ended and was never
  // sent.
  expect(asked().filter(({ search }) => search)).toHaveLength(1);
  expect(screen.queryByLabelText(/^Product launch/)).toBeNull();

  await tap(/^Lantern festival/);
  expect(screen.getByLabelText(/^Actions for this job/)).toBeVisible();
});

test("a job that is paid or lost is found by a search through the open ones, under what became of it", async () => {
  await openJobs("office");
  expect(screen.queryByLabelText(/^Site hoarding, stage one/)).toBeNull();
  // The scope is still "open", which adds nothing to the arguments: only the search is sent, and
  // the answer reaches past the open jobs.
  await type("1013");
  expect(screen.getByLabelText(/^Site hoarding, stage one, JA1013 · .*, Paid, /)).toBeVisible();
  await type("bus wrap");
  expect(screen.getByLabelText(/^Bus wrap, .*, Lost/)).toBeVisible();
});

test("the cards stay while a search is on its way, and a stage starts with what is known of it", async () => {
  await openJobs("office");
  // Set once the list has loaded, so that the open cards are there to stay on screen while the
  // search waits.
  business.faults.set({ delay: 2000 });
  await type("luna");
  // After 700 ms the search is out but its 2000 ms aren't over. The scope hasn't changed, so the
  // earlier cards serve as placeholder.
  await wait(700);
  expect(screen.getByLabelText(/^Patrol flags/)).toBeVisible();
  expect(screen.getByLabelText("Searching")).toBeVisible();
  await wait(2000);
  expect(screen.queryByLabelText(/^Patrol flags/)).toBeNull();
  expect(screen.getByLabelText(/^Surgery windows/)).toBeVisible();

  // The last read was for another scope, so its cards aren't kept. The placeholder is the cached
  // open answer for "luna", which is still typed, filtered down to the cards at the quoting stage.
  await tap("Quoting, 4");
  expect(screen.getByLabelText(/^Reception wall/)).toBeVisible();
  expect(screen.queryByLabelText(/^Surgery windows/)).toBeNull();
  // No card among the open ones has this as its stage, so there is no placeholder and the loading
  // state shows.
  await tap("Archived");
  expect(screen.getByLabelText("Loading")).toBeVisible();
});

test("a business that numbers its quotes by themselves is asked once, and prices come with the cards", async () => {
  Object.assign(business.server.store.find(org, "org") ?? {}, { settings: { numbering: { quotes: "own" } } });
  await business.signIn("office");
  business.faults.set({ delay: 1000 });
  await open("/job-list");
  // Two answers of 1000 ms follow each other here, as the cards wait until the business has told
  // how it numbers its quotes.
  await wait(2100);
  expect(asked()).toEqual([{ scope: "jobs" }]);
  expect(screen.getByLabelText(/^Patrol flags and beach signs, .* · \$/)).toBeVisible();
});

test("a link picks its stage and all that is in it, also one picked by an earlier link", async () => {
  await openJobs("office", "/jobs?stage=quoting");
  expect(segment()).toBe("Quoting, 4");
  await type("zzz");
  expect(screen.getByText("No jobs match that")).toBeVisible();
  // The first visit took `stage` out of the address again, so the same link changes the address
  // once more and clears the search.
  act(() => router.navigate("/jobs?stage=quoting"));
  await settle();
  expect(screen.queryByText("No jobs match that")).toBeNull();
  await tap("Open");
  expect(segment()).toBe("Open");
  act(() => router.navigate("/jobs?stage=quoting"));
  await settle();
  expect(segment()).toBe("Quoting, 4");
  // Without a stage in the address there is nothing to follow, and the chosen segment stays.
  act(() => router.navigate("/jobs"));
  await settle();
  expect(segment()).toBe("Quoting, 4");
});

test("a failed read says so and can be tried again; an empty list says what to do", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: ["entities:jobCards"] });
  await open("/job-list");
  await wait(10_000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByLabelText(/^Patrol flags/)).toBeVisible();

  await type("zzz");
  expect(screen.getByText("No jobs match that")).toBeVisible();
});

test("only those who run jobs start new ones", async () => {
  await openJobs("installer");
  expect(screen.getByLabelText("Scan a job sheet")).toBeVisible();
  expect(screen.queryByLabelText("New job")).toBeNull();
  // No label at all may hold a dollar sign, whichever card it is on.
  expect(screen.queryByLabelText(/\$/)).toBeNull();
});
