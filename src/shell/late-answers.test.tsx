import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { CallPath } from "@/server-calls/all-calls";
import { open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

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
