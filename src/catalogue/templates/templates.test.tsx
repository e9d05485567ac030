/*
 * Walks through the template screens as a user would, against the sample server, and then checks
 * both what is on the screen and what the server has stored. Several tests make the server's
 * answer get lost after it has saved, to prove that the work is done once and the user isn't
 * troubled. Faults are set just before the step they are meant for, and usually name the paths
 * they hit.
 */
import { fireEvent, screen } from "expo-router/testing-library";
import * as SecureStore from "expo-secure-store";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { jobTemplates } from "../../../sample-server/areas/jobs/tables";

const business = sampleBusiness();
const template = (id: string) => business.server.store.find(jobTemplates, `template-${id}`);
const startedJobs = (name: string) => business.server.store.list(entities, { kind: "project", name });

test("a folded folder stays folded after a restart, and a template moves to a new one", async () => {
  await business.signIn("office");
  const app = await open("/templates");
  await tap("Folder Venues, 2 templates");
  expect(screen.queryByLabelText(/^Ballroom wayfinding/)).toBeNull();
  // The folded folder is stored by its name in lower case. Unmounting and opening the screen again
  // stands in for the restart, so this stored value has to bring the fold back.
  expect(await SecureStore.getItemAsync("closed-folders-jobTemplates")).toBe('["venues"]');
  app.unmount();

  await open("/templates");
  expect(screen.queryByLabelText(/^Ballroom wayfinding/)).toBeNull();
  await tap("Folder Venues, 2 templates");

  // The row can only be found because the tap before unfolded the folder again.
  fireEvent(screen.getByLabelText(/^Ballroom wayfinding/), "longPress");
  await settle();
  await tap("Move to folder, Venues");
  await tap("New folder…");
  business.faults.set({ fail: "drop after saving", paths: ["folders:move"] });
  await type("What's the folder called?", "Hotels");
  await tap("Save");
  await settle(1000);
  // The move was saved but its answer lost; no alert, and the template in its new folder, show
  // that this was made good unnoticed.
  expect(alerts()).toEqual([]);
  expect(screen.getByLabelText("Folder Hotels, 1 template")).toBeVisible();
  expect(template("ballroom")?.folder).toBe("Hotels");
});

test("a job is kept as a template once, also when the answer gets lost, and jobs start from it", async () => {
  await business.signIn("office");
  // Set before the tap, so the answer is ready when the question comes up.
  user.answers = ["Make template"];
  const app = await open("/jobs/job-1082");
  business.faults.set({ fail: "drop after saving", paths: ["jobs:saveAsTemplate"] });
  await tap(/^Actions for this job/);
  await tap("Make this a template");
  await settle(1000);
  // Exactly one question and one confirmation, although the first answer never arrived.
  expect(alertTitles()).toEqual(["Make this job a template?", "Made a template"]);
  app.unmount();

  await open("/templates");
  await type("Search templates and what's in them", "enmore");
  await settle(300);
  await tap(/^Second shopfront, Enmore Road, Brightwater Cafe · 5 lines/);
  await tap("Start job");
  await settle(1000);
  // Skips the first project of this name and takes the second as the one just started.
  const [, started] = startedJobs("Second shopfront, Enmore Road");
  // Lists whatever hangs below an id, so it serves twice: for the lines of the job, and for the
  // parts of each line.
  const parts = (id?: string) => business.server.store.list(entities, { parentId: id });
  expect(parts(started?._id).map(({ _id, name }) => [name, parts(_id).length])).toContainEqual([
    "Illuminated lightbox with routed acrylic letters and a timer",
    3,
  ]);
});

test("what Zovri suggested is kept or dropped, also when the answer gets lost", async () => {
  await business.signIn("office");
  await open("/templates");
  // Covers both halves of the test, the keeping as well as the dropping.
  business.faults.set({ fail: "drop after saving", paths: ["folders:keep", "jobs:removeTemplate"] });
  await type("Search templates and what's in them", "lectern");
  await settle(300);
  await tap("Keep, move to a folder, or not needed");
  await tap("Keep, Make it one of your own templates");
  await settle();
  expect(screen.getByText("Kept: Conference lectern and stage")).toBeVisible();

  await type("Search templates and what's in them", "van");
  await settle(300);
  user.answers = ["Not needed"];
  await tap("Keep, move to a folder, or not needed");
  await tap("Not needed");
  await settle(1000);
  expect(alertTitles()).toEqual(["Not needed: Lettering for [Company]: [Number of vans] vans?"]);
  // The kept template has lost its suggested mark, while the dropped one is no longer found.
  expect([template("lectern")?.suggested, template("vans")]).toEqual([undefined, undefined]);
});

test("one template is kept while the other is still being saved", async () => {
  await business.signIn("office");
  await open("/templates");
  // Each request now takes long enough for the second template to be kept while the first is still
  // on its way.
  business.faults.set({ delay: 1000 });
  // The buttons are collected before the first press, so the loop goes through those that were
  // there at the start.
  for (const button of screen.getAllByLabelText("Keep, move to a folder, or not needed")) {
    fireEvent.press(button);
    await settle();
    await tap("Keep, Make it one of your own templates");
  }
  // Outlasts the delay, so both saves are finished before the store is looked at.
  await settle(2000);
  expect(business.server.store.list(jobTemplates).filter(({ suggested }) => suggested)).toEqual([]);
});

test("folders that couldn't be read aren't an empty shelf", async () => {
  await business.signIn("printer");
  // Only the folders fail. The templates could still be read, yet the screen has to report the
  // failure rather than show a shelf without folders.
  business.faults.set({ fail: 503, paths: ["folders:list"] });
  await open("/templates");
  await settle(5000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  // Called without arguments it lifts the fault, so that trying again can succeed.
  business.faults.set();
  await tap("Try again");
  // Whoever doesn't run jobs starts them all the same, but has no say in the folders.
  expect(screen.getByLabelText(/^Ballroom wayfinding/)).toBeVisible();
  expect(screen.queryByLabelText("New folder")).toBeNull();
  expect(screen.getByText("Empty.")).toBeVisible();
});

test("a job is started once, with what was answered and chosen, also when the answer gets lost", async () => {
  await business.signIn("office");
  await open("/template-start?id=template-entry-banner&name=Banner");
  await tap("Start job");
  // The missing answer is what gets reported first; the quantity hasn't been touched yet.
  expect(alerts()).toEqual([["That didn't save", "Fill in Venue name first"]]);
  await type("Venue name", "Pier 4");
  await type("How many [Venue name] banner", "1");
  await tap("Start job");
  // Alerts add up over the test, hence the index. The message carries the name with its raw blank,
  // unlike the labels on the screen.
  expect(alerts()[1]).toEqual(["That didn't save", "{venue_name} banner: at least 2"]);
  await type("How many [Venue name] banner", "3");
  fireEvent(screen.getByLabelText("Put A-frame for [Venue name] on the job"), "valueChange", false);
  await type("When is this one?", "2027-06-05");
  // A date that moves with the main one, here to the day before 5 June, is shown before anything
  // is started.
  expect(screen.getByText("Fri 4 Jun 2027")).toBeVisible();

  business.faults.set({ fail: "drop after saving", paths: ["jobs:startFromProposal"] });
  await tap("Start job");
  await settle(2000);
  // Still the two alerts from before, so the lost answer raised none of its own.
  expect(alerts()).toHaveLength(2);
  const [job, ...others] = startedJobs("Pier 4 entry banner");
  // A second job of this name would mean that the repeated request had started another one.
  expect(others).toEqual([]);
  const lines = business.server.store.list(entities, { parentId: job?._id });
  // The A-frame that was switched off is absent, the blank in the name is filled in, and the typed
  // "3" has become a number.
  expect(lines.map(({ name, attributes }) => [attributes?.item_code, name, attributes?.quantity])).toEqual([
    ["01", "Pier 4 banner", 3],
  ]);
  expect(screen.getByText("Pier 4 entry banner")).toBeVisible();
});
