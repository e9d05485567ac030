/*
 * Drives the request screens as a user would, against a sample server whose faults, delays and
 * colleagues' changes the tests control. Most of it is about what happens between a tap and its
 * answer: a lost reply, a second tap, somebody else deciding first, or the user moving on. The
 * tests check what the screen says as well as what the server stored, since the two can part when
 * an answer is lost. Time passes through settle, so its waits have to outlast the delays that are
 * set.
 */
import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { alerts, alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { requests } from "../../../sample-server/areas/job-candidates/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
const TRUCK = "request-truck";
/**
 * Read from the server's store and not from the screen, so it tells what was really saved. It is
 * undefined for a request that was removed.
 */
const status = (id: string) => business.server.store.find(requests, id)?.status;

beforeEach(() => business.signIn("office"));

/**
 * Opens the truck request and its sheet, and waits until the e-mail has been read. Tests that set
 * a fault or delay do so after this, so that the reading isn't affected.
 */
async function makeTheTruck() {
  const app = await open(`/requests/${TRUCK}`);
  await tap("Make it a job");
  // It can be given its name while the email is being read.
  expect(screen.getByLabelText("Reading…")).toBeBusy();
  expect(screen.getByLabelText("Job name").props.editable).toBe(true);
  await settle(15_000);
  expect(screen.getByText("2 lines from the email")).toBeVisible();
  return app;
}

test("a request is made one job, though it is tapped twice and the answer gets lost", async () => {
  await makeTheTruck();
  // The job is saved but the reply is lost, once. The app must find out that the job exists and
  // open it, without a second call or an alert.
  business.faults.set({ fail: "drop after saving", paths: ["jobs:startFromProposal"], times: 1 });
  await tap("Make the job", 2);
  await settle(5_000);
  expect(business.calls("jobs:startFromProposal")).toHaveLength(1);
  expect(alerts()).toEqual([]);
  expect(screen.getByText("Food truck wrap and price lists")).toBeVisible();
  expect(screen.queryByText("Make this a job")).toBeNull();
});

test("a customer's request becomes a job of theirs", async () => {
  // Done before the page opens, so the sheet starts out with the customer already known.
  business.colleague(({ patch }) => patch(requests, TRUCK, { companyId: "company-ellery" }));
  await makeTheTruck();
  await tap("Make the job");
  await settle(5_000);
  expect(business.calls("jobs:startFromProposal")).toMatchObject([{ customerId: "company-ellery" }]);
});

test("while the job is being made, its number stays the one it takes", async () => {
  await makeTheTruck();
  // Without a delay the sheet could close before there was anything to look at. It names no paths,
  // unlike the faults set for a single call.
  business.faults.set({ delay: 1_000 });
  await tap("Make the job");
  // Looks every half second for as long as the sheet is up. The new job uses up 1083, so a sheet
  // that followed the server would move on to the next number just before closing.
  for (; screen.queryByText("Make this a job"); await settle(500))
    expect(screen.getByText(/^It takes the next number, 1083\./)).toBeVisible();
  expect(business.calls("jobs:startFromProposal")).toHaveLength(1);
});

test("with quote numbers of their own, the new job is said to take the next of those", async () => {
  // Saved as the owner straight on the server, while the app stays signed in as the office.
  await askAs("owner", business.server).save("numbers:setNumbering", { quotes: "own", nextQuote: 12 });
  await makeTheTruck();
  expect(screen.getByText(/^It takes the next number, Q12\./)).toBeVisible();
});

test("the new job doesn't open over what somebody has gone to meanwhile", async () => {
  const app = await makeTheTruck();
  business.faults.set({ delay: 2000 });
  await tap("Make the job");
  // The user leaves while the answer is still two seconds away. The job must be made all the same,
  // but the path has to stay where they went.
  act(() => router.push("/todos"));
  await settle(10_000);
  expect([status(TRUCK), app.getPathname()]).toEqual(["converted", "/todos"]);
});

test("one that a colleague has made a job meanwhile opens that job", async () => {
  await makeTheTruck();
  // The change comes after the sheet was opened, so the tap acts on a request that is already
  // converted. It must lead to the colleague's job without asking the server to make another.
  business.colleague(({ patch }) => patch(requests, TRUCK, { status: "converted", entityId: "job-1042" }));
  await tap("Make the job");
  await settle(5_000);
  expect(business.calls("jobs:startFromProposal")).toEqual([]);
  expect(screen.getAllByText(/Brightwater Cafe: new shopfront/)[0]).toBeVisible();
});

// In both cases the answer is lost, and what the server holds decides the message. Where the save
// went through, the user hears which job it is; where it didn't, they hear that.
test.each([
  { fail: "drop after saving", told: "Closed: it's JP1045 Hoarding, Miller Street" },
  { fail: "drop before saving", told: "That didn't save" },
] as const)("after “$fail” one of a job that is there says “$told”", async ({ fail, told }) => {
  await open("/requests/request-gate");
  // The request is no longer open here, but through a colleague's dismissal. That must not be
  // taken as a sign that closing it as the same job succeeded.
  if (fail === "drop before saving")
    business.colleague(({ patch }) => patch(requests, "request-gate", { status: "dismissed" }));
  business.faults.set({ fail, paths: ["jobCandidates:sameJob"] });
  await tap("Yes, close this");
  await settle(3_000);
  expect(alertTitles()).toEqual([told]);
});

test("what couldn't be set aside comes back, with the reason", async () => {
  // Leaves one request waiting, so that "Not a job" can mean one card alone.
  business.colleague(({ list, patch }) => {
    for (const { _id } of list(requests)) if (_id !== "request-awning") patch(requests, _id, { status: "dismissed" });
  });
  await open("/requests");
  business.faults.set({ fail: 503, paths: ["jobCandidates:notAJob"] });
  await tap("Not a job");
  await tap("Personal");
  await settle(5_000);
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.getByLabelText(/^Awning with/)).toBeVisible();
});

test("one that a colleague has made a job meanwhile can't be set aside", async () => {
  await open("/requests/request-awning");
  business.colleague(({ patch }) => patch(requests, "request-awning", { status: "converted", entityId: "job-1042" }));
  await tap("Not a job");
  await tap("Personal");
  await settle(1_000);
  // Besides the title, the reason has to be told: trying again wouldn't help, as the request has
  // become a job.
  expect(alerts()).toEqual([["That didn't save", "Somebody has made it a job by now."]]);
  expect(status("request-awning")).toBe("converted");
});

// Runs on the request's own page and on the list, since both offer "Not a job".
test.each(["/requests/request-awning", "/requests"])(
  "one on %s that a colleague has made a job isn't said to be dismissed when that got lost",
  async (address) => {
    business.colleague(({ list, remove }) => {
      for (const { _id } of list(requests)) if (_id !== "request-awning") remove(requests, _id);
    });
    await open(address);
    business.colleague(({ patch }) => patch(requests, "request-awning", { status: "converted", entityId: "job-1042" }));
    // The call never reaches the store, and the status has changed through somebody else. "Moved
    // to Dismissed" would be untrue, so it must not appear.
    business.faults.set({ fail: "drop before saving", paths: ["jobCandidates:notAJob"] });
    await tap("Not a job");
    await tap("Personal");
    await settle(3_000);
    expect(alertTitles()).toEqual(["That didn't save"]);
    expect(screen.queryByText("Moved to Dismissed")).toBeNull();
  },
);

test("several are dismissed together, and brought back with Undo", async () => {
  await open("/requests");
  await tap("Pick several");
  await tap(/^Awning with/);
  await tap(/^Menus for the terrace/);
  // The answer to the confirmation is laid ready before the tap that asks for it. It has the same
  // words as the button.
  user.answers = ["Dismiss 2"];
  await tap("Dismiss 2");
  await settle(1_000);
  expect([status("request-awning"), status("request-terrace")]).toEqual(["dismissed", "dismissed"]);
  expect(screen.getByText("Dismissed 2 requests")).toBeVisible();
  await tap("Undo");
  await settle(1_000);
  // Undo has to bring back the whole group, not just the last one picked.
  expect([status("request-awning"), status("request-terrace")]).toEqual(["open", "open"]);
});
