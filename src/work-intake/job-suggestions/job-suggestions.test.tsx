import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { lastTabs } from "@/job-page/last-picked";
import { alerts, alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { storedFiles } from "../../../sample-server/areas/artwork-files/tables";
import { entities } from "../../../sample-server/areas/entities/tables";
import { invoices } from "../../../sample-server/areas/invoices/tables";
import { fieldSuggestions, suggestions } from "../../../sample-server/areas/job-suggestions/tables";

const business = sampleBusiness();
const suggestionsOf = (jobId: string) => open(`/jobs/suggestions?jobId=${jobId}`);
const record = (id: string) => business.server.store.find(entities, id);
/** What is read where nobody knows whether it was this yes or a colleague's no. */
const UNHEARD = ["That may not have saved", "It's decided, but no answer came. Check that it went as you wanted."];
/** Saved, and the phone never hears of it. */
const lose = (...paths: string[]) => business.faults.set({ fail: "drop after saving", paths, times: paths.length });

beforeEach(() => lastTabs.clear());

describe("what was read in an e-mail for a field", () => {
  beforeEach(() => business.signIn("office"));

  test("goes on the job once, though the answer gets lost, and shows there", async () => {
    await open("/jobs/job-1042");
    lose("jobSuggestions:take");
    await tap(/^Suggested from an email for Opening night: /);
    expect(screen.getByText(/^Jack Sorensen: “We open the doors at six/)).toBeVisible();
    await tap(/^Use /);
    await settle(5_000);
    expect(business.calls("jobSuggestions:take")).toEqual([{ id: "field-suggestion-opening" }]);
    expect(record("job-1042")?.attributes?.event_date).toBeDefined();
    expect(screen.queryByLabelText(/for Opening night/)).toBeNull();
    expect(alerts()).toEqual([UNHEARD]);
  });

  test("doesn't take the place of what a colleague has filled in meanwhile, unseen", async () => {
    await open("/jobs/job-1042");
    await tap(/^Suggested from an email for Opening night: /);
    const theirs = Date.now();
    business.colleague(({ get, patch }) =>
      patch(entities, "job-1042", { attributes: { ...get(entities, "job-1042").attributes, event_date: theirs } }),
    );
    await tap(/^Use /);
    expect(alerts()).toEqual([["That didn't save", expect.stringMatching(/^This has changed meanwhile/)]]);
    expect(record("job-1042")?.attributes?.event_date).toBe(theirs);
  });

  test("goes from the screen when a colleague was faster, who may have used it", async () => {
    await open("/jobs/job-1042");
    await tap(/^Suggested from an email for Site visit: /);
    business.colleague(({ remove }) => remove(fieldSuggestions, "field-suggestion-visit"));
    await tap("Not this");
    await settle(5_000);
    expect(screen.queryByLabelText(/for Site visit/)).toBeNull();
    expect(alerts()).toEqual([["That didn't save", "Somebody has dealt with that already."]]);
  });
});

test.each(["Mark done", "Record the yes", "Not this"])(
  "“%s” that never arrived isn't said to be done because a colleague has decided otherwise",
  async (button) => {
    await business.signIn("owner");
    await suggestionsOf("job-1042");
    user.answers = ["Mark done"];
    business.colleague(({ list, remove }) => {
      for (const { _id } of list(suggestions, { jobId: "job-1042" })) remove(suggestions, _id);
    });
    business.faults.set({ fail: "drop before saving", paths: ["jobSuggestions:take", "jobSuggestions:dismiss"] });
    await tap(button);
    await settle(5_000);
    expect(alerts().at(-1)).toEqual(UNHEARD);
  },
);

test("a line that has gone out is marked done once, though the answer gets lost", async () => {
  await business.signIn("office");
  await suggestionsOf("job-1042");
  user.answers = ["Mark done"];
  lose("jobSuggestions:take");
  await tap("Mark done", 2);
  await settle(5_000);
  expect(business.calls("jobSuggestions:take")).toHaveLength(1);
  expect(alerts().at(-1)).toEqual(UNHEARD);
  expect(screen.queryByText("Is this line done?")).toBeNull();
});

test("a second tap doesn't take the step that has moved up", async () => {
  await business.signIn("owner");
  await suggestionsOf("job-1042");
  user.answers = ["Mark done"];
  fireEvent.press(screen.getByLabelText("Mark done"));
  await settle(10);
  expect(screen.queryByText("Is this line done?")).toBeNull();
  expect(screen.getAllByTestId("resting")).not.toHaveLength(0);
  await settle();
  expect(screen.queryByTestId("resting")).toBeNull();
});

test("a step that a colleague has taken says so", async () => {
  await business.signIn("office");
  await suggestionsOf("job-1062");
  business.colleague(({ list, remove }) => {
    for (const { _id } of list(suggestions, { jobId: "job-1062" })) remove(suggestions, _id);
  });
  await tap("Move it to Lost");
  expect(alerts()).toEqual([["That didn't save", "Somebody has dealt with that already."]]);
});

test("who may not record the customer's yes reads who can", async () => {
  await business.signIn("office");
  await suggestionsOf("job-1042");
  expect(screen.getByText(/^Recording the customer's yes is for Production/)).toBeVisible();
  expect(screen.queryByLabelText("Record the yes")).toBeNull();
});

test("the customer's yes is recorded, and what has to be checked first is left out", async () => {
  await business.signIn("owner");
  await suggestionsOf("job-1042");
  await tap("Record the yes");
  expect(alerts()).toEqual([["Recorded the customer's yes on 2 proofs", "1 still need our check first."]]);
  expect(business.server.store.find(storedFiles, "proof-fascia")?.approvedAt).toBeDefined();
});

test("the invoice of a finished job is started as a draft", async () => {
  await business.signIn("owner");
  await suggestionsOf("job-1058");
  await tap("Start the invoice");
  const draft = business.server.store.list(invoices, { projectId: "job-1058", status: "draft" })[0];
  expect(alerts()).toEqual([
    ["Invoice started", `Moved to To invoice. ${draft?.reference} is a draft for you to check. Nothing has been sent.`],
  ]);
  expect(record("job-1058")?.stage).toBe("to_invoice");
});

test.each([
  { fail: undefined, told: "Put back", stage: "quote_sent" },
  { fail: "drop before saving", told: "That may not have saved", stage: "lost" },
] as const)("a job that was declined moves to Lost, and the way back says “$told”", async ({ fail, told, stage }) => {
  await business.signIn("office");
  await suggestionsOf("job-1062");
  user.answers = ["Undo"];
  business.faults.set({ fail, paths: ["undo:takeBack"] });
  await tap("Move it to Lost");
  await settle(5_000);
  expect(alertTitles()).toEqual(["Moved to Lost", told]);
  expect(business.calls("undo:takeBack")).toHaveLength(1);
  expect(record("job-1062")?.stage).toBe(stage);
});

test("lines are brought up to date once the user has seen what changes", async () => {
  await business.signIn("office");
  await suggestionsOf("job-1064");
  user.answers = ["Update the line"];
  await tap("See what changes");
  await settle(5_000);
  expect(alerts()).toEqual([
    ["Update Fascia sign from Shopfront fascia?", "Fascia sign\n  Size: 4200 × 500 mm → 4200 × 600 mm"],
    ["1 line is up to date", "Anything set on a line itself stayed."],
  ]);
  expect(record("line-1064-1")?.attributes).toMatchObject({ height_mm: 600, product_revision: 1 });
});

test.each([
  ["whose answer got lost", "drop after saving", 600],
  ["that never arrived, while a colleague has taken the line off its product,", "drop before saving", 500],
] as const)("an update of lines %s isn't said to be done, nor to have failed", async (_which, fail, height_mm) => {
  await business.signIn("office");
  await suggestionsOf("job-1064");
  user.answers = ["Update the line"];
  business.faults.set({ fail, delay: 1000, paths: ["products:updateLines"] });
  await tap("See what changes");
  // What changes has been read by then, and the update is on its way.
  await settle(300);
  if (fail === "drop before saving")
    business.colleague(({ get, patch }) => {
      const { product_id: _product, ...attributes } = get(entities, "line-1064-1").attributes ?? {};
      patch(entities, "line-1064-1", { attributes });
    });
  await settle(5_000);
  expect(alerts().slice(1)).toEqual([UNHEARD]);
  expect(record("line-1064-1")?.attributes).toMatchObject({ height_mm });
});

test("lines are matched to products once a run, and a suggestion turned down comes back with other lines", async () => {
  await business.signIn("office");
  const app = await suggestionsOf("job-1063");
  await settle(3_000);
  expect(screen.getAllByText("Wall graphic")).toHaveLength(2);
  await tap("Check them");
  expect(app.getPathname()).toBe("/jobs/fill-in");
  const asked = business.calls("products:suggestForLines").length;
  act(() => router.replace("/jobs/suggestions?jobId=job-1063"));
  await settle();
  expect(business.calls("products:suggestForLines")).toHaveLength(asked);

  await tap("Not now");
  expect(alerts()).toEqual([["Hidden on this job", "It asks again when another line could be filled in."]]);
  expect(screen.getByText("Nothing to look at.")).toBeVisible();
});

test("suggestions can be read again after the role couldn't be", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: ["orgs:myRole"] });
  await suggestionsOf("job-1042");
  await settle(10_000);
  business.faults.set({});
  await tap("Try again");
  expect(screen.getByText("Is this line done?")).toBeVisible();
});
