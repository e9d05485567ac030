import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { refreshReads } from "@/app-frame/reading/query-cache";
import type { CallPath } from "@/server-calls/all-calls";
import { alert, alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../sample-server/areas/entities/tables";
import { threads } from "../../sample-server/areas/inbox/tables";
import type { StaffKey } from "../../sample-server/areas/orgs/staff";
import { vehicles } from "../../sample-server/areas/venue-site/vehicles";

const business = sampleBusiness();

test.each<[path: CallPath, address: string, words: Record<string, string>, taps: (string | RegExp)[]]>([
  ["chats:start", "/chats", { "Start a new chat": "Where is the van?" }, ["Start chat"]],
  ["chats:start", "/jobs/job-1042", {}, [/^Actions for this job/, "New chat about this job"]],
  ["scripts:draft", "/scripts", { "What you'd like done": "Corflute signs get 3 mm bleed" }, [/^Write it/]],
  ["scripts:start", "/scripts/script-4", {}, [/^Try it/]],
  ["scripts:start", "/scripts/run?id=run-21", {}, [/^(Run|Try) again/]],
  ["aiPrices:chat", "/jobs/line?id=line-1042-8", {}, [/^(Talk it through|Watch it work)/]],
  ["paper:save", "/quotes-settings", {}, [/^New layout/, /^Stickers/]],
])("what %s answers on %s leaves whoever has gone elsewhere where they are", async (path, address, words, taps) => {
  await business.signIn("owner");
  const app = await open(address);
  await settle(1000);
  for (const [label, text] of Object.entries(words)) await type(label, text);
  business.faults.set({ delay: 1000 });
  for (const label of taps) await tap(label);
  act(() => openScreen("/todos"));
  await settle(2000);
  expect(business.calls(path)).toHaveLength(1);
  expect(app.getPathname()).toBe("/todos");
  act(() => router.back());
  await settle();
  expect(app.getPathname()).toBe(address.replace(/\?.*/, ""));
});

test.each<[field: string, address: string, taps: (string | RegExp)[], button: string | RegExp]>([
  ["Why (optional)", "/jobs/job-1060?tab=money", [/^Q1060/, "Mark turned down"], "Mark turned down"],
  ["Subject", "/jobs/job-1043?tab=money", ["Send from Zovri", /^Priya .*, Change$/], /, Answering$/],
  ["Venue name", "/venues/pick?text=Old%20boatshed", ["Add “Old boatshed” as a new venue"], "Add Old boatshed"],
])(
  "under “%s” nothing is typed that would be lost, while the answer is on its way",
  async (field, address, taps, button) => {
    await business.signIn("owner");
    await open(address);
    await settle(1000);
    for (const label of taps) await tap(label);
    expect(screen.getByLabelText(field)).toBeEnabled();
    business.faults.set({ delay: 5000 });
    user.answers = ["Add it"];
    fireEvent.press(screen.getAllByLabelText(button).at(-1) as never);
    await settle();
    expect(screen.getByLabelText(field)).toBeDisabled();
  },
);

test("a sheet whose answer comes late waits until its screen is in front again", async () => {
  await business.signIn("owner");
  await open("/jobs/job-1060?tab=money");
  await settle(1000);
  business.faults.set({ delay: 1000 });
  await tap(/^Send quote/);
  await settle(1000);
  await tap(/^Send from Zovri/);
  act(() => openScreen("/todos"));
  await settle(2000);
  expect(screen.queryByLabelText("The email", { includeHiddenElements: true })).toBeNull();
  act(() => router.back());
  await settle();
  expect(screen.getByLabelText("The email")).toBeVisible();
});

interface Leaving {
  as?: StaffKey;
  typed?: [label: string, text: string];
  taps?: (string | RegExp)[];
  /** Whose answer comes late. */
  slow: CallPath;
  /** What a colleague does once the screen is open. */
  meanwhile?: () => unknown;
}

/** Opens another screen while an answer is on its way. */
async function leaveEarly(address: string, { as = "office", typed, taps = [], slow, meanwhile }: Leaving) {
  await business.signIn(as);
  business.faults.set({ delay: 2000, slow: [slow] });
  const app = await open(address);
  const [first = taps[0]] = typed ?? [];
  if (first) await screen.findByLabelText(first, {}, { timeout: 5000 });
  if (typed) await type(...typed);
  meanwhile?.();
  for (const label of taps) await tap(label);
  act(() => openScreen("/todos"));
  await settle(1000);
  return app;
}

async function goBack() {
  act(() => router.back());
  await settle();
}

const noteOnVan = () => business.colleague(({ patch }) => patch(vehicles, "vehicle-hire", { notes: "Gate code 4711" }));

test.each<[question: string, address: string, leaving: Leaving]>([
  ["Move the lines along too?", "/jobs/job-1042", { slow: "jobs:act", taps: [/^Stage: /, "To invoice"] }],
  ["Which part of Wharfside?", "/scans/new?venueId=venue-wharfside&venueName=Wharfside", { slow: "entities:venue" }],
  ["Before it goes", "/jobs/job-1062?tab=money", { slow: "quotes:checks", taps: [/^Send quote/] }],
  [
    "Move this job to In progress?",
    "/jobs/job-1070?tab=customer",
    { slow: "portal:issue", taps: ["Send to customer"] },
  ],
  [
    "Taken off JP1042 Brightwater Cafe: new shopfront",
    "/inbox/thread-permit",
    { slow: "jobCandidates:takeThreadOffJob", taps: [/^Wrong job/, /^Take off /] },
  ],
  [
    "Nothing to change",
    "/jobs/change-lines?jobId=job-1055",
    {
      slow: "lines:planChanges",
      typed: ["What should change or be added?", "Good morning"],
      taps: ["See the changes"],
    },
  ],
  [
    "This has changed meanwhile",
    "/vans/edit?id=vehicle-hire",
    { slow: "venueSite:vehicles", typed: ["Notes", "Bring the ladder"], taps: ["Save"], meanwhile: noteOnVan },
  ],
])("“%s” waits until its screen is in front again", async (question, address, leaving) => {
  const isAsked = () => alertTitles().includes(question) || screen.queryByText(question) !== null;
  user.answers = ["Take it off"];
  await leaveEarly(address, leaving);
  expect(business.calls(leaving.slow)).not.toEqual([]);
  expect(isAsked()).toBe(false);
  await goBack();
  expect(isAsked()).toBe(true);
});

test.each<[button: string, said: string, address: string, leaving: Leaving]>([
  [
    "Send from Zovri",
    "Issued JI1049",
    "/jobs/job-1049?tab=money",
    { as: "owner", slow: "invoices:issue", taps: ["Issue invoice"] },
  ],
  [
    "Watch it work",
    "Priced 8 of 13 lines",
    "/jobs/job-1042?tab=items",
    { slow: "lines:autoPriceAll", taps: ["Actions", /^Price every line/] },
  ],
])("“%s”, which would do nothing over another screen, isn't offered there", async (button, said, address, leaving) => {
  user.answers = ["Issue invoice", "Price lines"];
  await leaveEarly(address, leaving);
  const [title, , buttons = []] = alert.mock.calls.at(-1) ?? [];
  expect([title, buttons.map(({ text }) => text)]).toEqual([said, expect.not.arrayContaining([button])]);
});

test("that something couldn't be read for a question is said once its screen is in front again", async () => {
  business.faults.set({ fail: 403, paths: ["entities:venue"], delay: 1000 });
  await business.signIn("office");
  await open("/scans/new?venueId=venue-wharfside");
  act(() => openScreen("/todos"));
  await settle(1000);
  expect([business.calls("entities:venue").length, alerts()]).toEqual([1, []]);
  await goBack();
  expect(alertTitles()).toEqual(["Couldn't load this"]);
});

const moveOn = () => business.colleague(({ patch }) => patch(entities, "job-1061", { stage: "in_progress" }));
const answer = () =>
  business.colleague(({ get, patch }) => {
    const { messages } = get(threads, "thread-awning");
    const hers = { _id: "hers", direction: "outbound" as const, from: { name: "Grace" }, body: "Not this week." };
    patch(threads, "thread-awning", { messages: [...messages, { ...hers, sentAt: Date.now() }] });
  });

test.each<[question: string, words: RegExp, address: string, leaving: Leaving]>([
  [
    "This job has moved meanwhile",
    /^Level 1 directory: It's at/,
    "/jobs/job-1061",
    { slow: "entities:getDetail", taps: [/^Stage: /, "Lost"], meanwhile: moveOn },
  ],
  [
    "Send yours, too?",
    /^Awning in Rowe Street: /,
    "/inbox/thread-awning",
    { slow: "inbox:getThread", typed: ["Your reply", "On Thursday."], taps: ["Send"], meanwhile: answer },
  ],
  [
    "Some items have no price",
    /^.+: 1 line has no price yet\.$/,
    "/jobs/job-1070?tab=money",
    { slow: "quotes:send", taps: [/^Send quote/, /^Just mark it as sent/] },
  ],
])("over another screen “%s” says what it is about", async (question, words, address, leaving) => {
  user.answers = ["Carry on", "Send"];
  await leaveEarly(address, leaving);
  expect(alerts().at(-1)).toEqual([question, expect.stringMatching(words)]);
});

test("a stored e-mail whose name comes late takes the place of no other screen", async () => {
  const app = await leaveEarly("/file?id=mail-file", { slow: "drive:get" });
  expect(app.getPathname()).toBe("/todos");
  await goBack();
  expect(app.getPathname()).toBe("/email-file");
});

test("the way to a job isn't opened over another screen, nor once its address changes", async () => {
  const openMaps = jest.mocked(Linking.openURL).mockClear();
  await leaveEarly("/jobs/job-1043?go=directions", { slow: "entities:getDetail" });
  await goBack();
  business.faults.set();
  business.colleague(({ patch }) => patch(entities, "job-1043", { attributes: { install_address: "1 Other Street" } }));
  await act(refreshReads);
  expect(openMaps).not.toHaveBeenCalled();
});
