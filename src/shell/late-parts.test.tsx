import { fireEvent, screen } from "expo-router/testing-library";
import type { QueryPath } from "@/server-calls/all-calls";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

test.each<[part: string, address: string, late: QueryPath, its: RegExp]>([
  ["a line's progress", "/jobs/line?id=line-1042-3&tab=comments", "processes:forItems", /steps done\.$/],
  ["a comment", "/jobs/line?id=line-1042-1&tab=comments", "comments:forProject", /Customer can see|Team only/],
  ["a kind of date", "/job-date?jobId=job-1050", "jobDates:list", /^Site measure/],
  ["a vehicle", "/vans", "venueSite:vehicles", /^Tail-lift truck/],
])("when %s comes in late, no other button takes a tap that was meant for its neighbour", async (_part, ...rest) => {
  const [address, late, its] = rest;
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: [late], times: 1 });
  await open(address);
  expect(screen.queryAllByLabelText(its)).toEqual([]);
  for (let waited = 0; waited < 100 && !screen.queryAllByLabelText(its).length; waited += 1) await settle(20);
  expect(screen.getByTestId("resting")).toBeTruthy();
});

test.each<[what: string, address: string, late: QueryPath[], there: RegExp]>([
  [
    "a job from an e-mail",
    "/jobs/new?threadId=thread-shared-7",
    ["inbox:emailForNewJob", "jobCandidates:list"],
    /^Start job/,
  ],
  ["the list of requests", "/requests", ["inbox:mailSorting"], /^Awning with/],
  ["a question to call with", "/phone", ["companion:recent", "calls:history"], /What's on today/],
  ["the numbers of papers", "/quotes-settings", ["documents:layouts"], /^Invoices, /],
  ["a layout", "/paper-layout?id=ptp_pallet", ["paper:templates"], /^Change it/],
  ["a new comment", "/jobs/comms?jobId=job-1042", ["entities:getDetail"], /^Post for the team/],
  ["an order", "/purchases/purchase-1", ["xero:status"], /^Mark as received/],
  ["a reply to approve", "/approvals", ["inbox:getThread"], /^Approve and send/],
  ["an invoice", "/jobs/job-1043?tab=money", ["invoices:billing"], /^JI1043/],
  ["a new invoice", "/jobs/job-1043?tab=money", ["invoices:forProject"], /^New invoice/],
])("%s doesn't wait for what comes in late", async (_what, address, late, there) => {
  await business.signIn("owner");
  business.faults.set({ fail: "silence", paths: late });
  await open(address);
  expect(screen.getAllByLabelText(there)[0]).toBeVisible();
});

test("what everybody may do to a job is offered also when the role can't be read", async () => {
  await business.signIn("owner");
  business.faults.set({ fail: 503, paths: ["orgs:myRole"] });
  await open("/jobs/job-1042");
  await settle(1000);
  await tap(/^Actions for this job/);
  expect(screen.getByLabelText("New chat about this job")).toBeVisible();
  expect(screen.queryByLabelText("Delete job")).toBeNull();
});

test("a second tap on what opens a screen ticks nothing off there", async () => {
  await business.signIn("office");
  await open("/");
  // The alerts behind Home's last page have come in by then.
  await settle(1000);
  expect(screen.queryAllByTestId("resting")).toHaveLength(0);
  fireEvent.press(screen.getByLabelText(/^To-dos/));
  await settle(20);
  expect(screen.getAllByLabelText(/^Tick off/)).not.toHaveLength(0);
  expect(screen.queryAllByTestId("resting")).not.toEqual([]);
});
