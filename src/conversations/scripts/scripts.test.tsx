import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { openScreen } from "@/app-frame/opening/open-screen";
import { isWorkUnderWay } from "@/platform/work-under-way";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { scriptMessages, scriptRuns, scripts } from "../../../sample-server/areas/scripts/tables";

const business = sampleBusiness();
const script = (id: string) => business.server.store.find(scripts, id);

test("a script is written from plain words, kept once, tried and switched on, also when answers get lost", async () => {
  await business.signIn("owner");
  const app = await open("/scripts");
  await type("What you'd like done", "Do something nice");
  await tap(/^Write it/);
  expect(screen.getByText(/^When shall it run\?/)).toBeVisible();
  await type("What you'd like done", "Corflute signs get 3 mm bleed");
  await tap(/^Write it/);
  expect(app.getPathname()).toBe("/scripts/draft");

  business.faults.set({ fail: "drop after saving", paths: ["scripts:save", "scripts:start"] });
  await type("Name", " Corflute, 3 mm ");
  await tap(/^Keep it, switched off/);
  await settle(3000);
  const kept = business.server.store.list(scripts, { name: "Corflute, 3 mm" });
  expect(kept).toHaveLength(1);
  expect(kept[0]?.enabled).toBe(false);
  await tap(/^Try it/);
  await settle(3000);
  expect(business.server.store.list(scriptRuns, { scriptId: kept[0]?._id })).toHaveLength(1);
  expect(app.getPathname()).toBe("/scripts/run");
  await settle(9000);
  expect(screen.getByText("✓ Made the print file")).toBeVisible();
  expect(alertTitles()).toEqual([]);
});

test("a script that is written and kept while the user is elsewhere leads them nowhere, and waits for them", async () => {
  await business.signIn("owner");
  const app = await open("/scripts");
  const goElsewhere = async () => {
    act(() => openScreen("/todos"));
    await settle(3000);
    expect(app.getPathname()).toBe("/todos");
    act(() => router.back());
    await settle(500);
    expect(app.getPathname()).toBe("/scripts");
  };
  await type("What you'd like done", "Corflute signs get 3 mm bleed");
  business.faults.set({ delay: 1000 });
  await tap(/^Write it/);
  // The others can be switched on and off meanwhile.
  expect(screen.getAllByLabelText(/: on or off$/)[0]).toBeEnabled();
  await goElsewhere();
  expect(screen.getByLabelText(/^Write it/)).not.toBeBusy();
  await tap("See what Zovri wrote");
  expect(app.getPathname()).toBe("/scripts/draft");
  await type("Name", "Corflute, 3 mm");
  await tap(/^Keep it, switched off/);
  await goElsewhere();
  expect(screen.queryByLabelText("See what Zovri wrote")).toBeNull();
  expect(business.server.store.list(scripts, { name: "Corflute, 3 mm" })).toHaveLength(1);
});

test("a script that was kept without an answer gets the name that it was given since", async () => {
  await business.signIn("owner");
  await open("/scripts");
  await type("What you'd like done", "Corflute signs get 3 mm bleed");
  await tap(/^Write it/);
  business.faults.set({ delay: 1_000 });
  await type("Name", "Corflute");
  await tap(/^Keep it, switched off/);
  business.faults.set({ fail: "drop after saving", paths: ["scripts:save", "scripts:list"] });
  await settle(15_000);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  business.faults.set();
  await type("Name", "Corflute, 3 mm");
  await tap(/^Keep it, switched off/);
  await settle(500);
  const kept = business.server.store
    .list(scripts)
    .filter(({ name }) => name.startsWith("Corflute,") || name === "Corflute");
  expect(kept.map(({ name }) => name)).toEqual(["Corflute, 3 mm"]);
});

test("a run that stopped is put right: the change is asked for once and goes in once it is approved", async () => {
  await business.signIn("owner");
  const stopped = business.server.store.list(scriptRuns, { scriptId: "script-4" })[0]?._id;
  await open(`/scripts/run?id=${stopped}`);
  expect(screen.getByText("It stopped here.")).toBeVisible();
  await tap("Ask Zovri to fix this");
  business.faults.set({ fail: "drop after saving", paths: ["scripts:ask", "scripts:approveChange"] });
  await tap(/^Ask, /);
  await settle(3000);
  expect(business.server.store.list(scriptMessages, { scriptId: "script-4", author: "person" })).toHaveLength(1);
  expect(screen.getByLabelText("What should be different")).toHaveDisplayValue("");
  await tap("Approve");
  await settle(3000);
  expect(script("script-4")?.code).toContain('swatch("Process blue")');
  expect(screen.getByText("Approved: this is in")).toBeVisible();
  expect(alertTitles()).toEqual([]);
});

test("whoever asks for the same run to be fixed once more finds the words for it again", async () => {
  await business.signIn("owner");
  const stopped = business.server.store.list(scriptRuns, { scriptId: "script-4" })[0]?._id;
  await open(`/scripts/run?id=${stopped}`);
  for (let time = 1; time <= 2; time += 1) {
    await tap("Ask Zovri to fix this");
    expect(screen.getByLabelText("What should be different").props.value).toMatch(
      /^It stopped when it ran: .* Fix it\.$/,
    );
    await tap(/^Ask, /);
    expect(screen.getByLabelText("What should be different").props.value).toBe("");
    act(() => router.back());
    await settle();
  }
});

test("a change whose answer got lost is looked for before it is asked for again", async () => {
  await business.signIn("owner");
  const asked = () => business.server.store.list(scriptMessages, { scriptId: "script-8", author: "person" }).length;
  await open("/scripts/script-8");
  business.faults.set({ fail: "drop after saving", paths: ["scripts:ask", "scripts:chat"] });
  await type("What should be different", "Only on Mondays");
  await tap(/^Ask, /);
  await settle(10_000);
  expect([asked(), screen.getByLabelText("What should be different").props.value]).toEqual([1, "Only on Mondays"]);
  business.faults.set();
  await tap(/^Ask, /);
  expect([asked(), screen.getByLabelText("What should be different").props.value]).toEqual([1, ""]);
});

test("what was begun for a script is still there for whoever looks something up", async () => {
  await business.signIn("owner");
  await open("/todos");
  for (const [address, field] of [
    ["/scripts", "What you'd like done"],
    ["/scripts/script-1", "What should be different"],
  ] as const) {
    for (const found of ["", "Corflute signs"]) {
      act(() => router.push(address));
      await settle();
      expect(screen.getByLabelText(field).props.value).toBe(found);
      await type(field, "Corflute signs");
      act(() => router.back());
      await settle();
    }
  }
});

test("the days of a timetable are changed one by one, and the last one stays", async () => {
  await business.signIn("owner");
  await open("/scripts/script-8");
  for (const day of [/^Tuesday/, /^Monday/, /^Wednesday/, /^Friday/, /^Tuesday/]) {
    await tap(/^Days, /);
    await tap(day);
  }
  expect(script("script-8")?.detail.days).toEqual(["tue"]);
});

test("a job's script is run from its button, and its end is told once", async () => {
  await business.signIn("office");
  await open("/jobs/job-1042?tab=items");
  user.answers = ["Run it"];
  await tap("Remind the workshop of the photos");
  await settle(20_000);
  expect(alerts().slice(1)).toEqual([["Remind the workshop of the photos", "The workshop sees it on the job"]]);
});

test("a script runs once for whoever leaves the job meanwhile, and another one beside it does run", async () => {
  const runs = (scriptId: string) => business.server.store.list(scriptRuns, { scriptId, projectId: "job-1042" }).length;
  const before = [runs("script-6"), runs("script-7")];
  const job = "/jobs/job-1042?tab=items";
  const stepOut = async () => {
    act(() => router.replace("/todos"));
    await settle();
    act(() => router.replace(job));
    await settle();
  };
  business.colleague(({ patch }) => patch(scripts, "script-7", { runsWhen: "job", enabled: true }));
  await business.signIn("office");
  await open(job);
  user.answers = ["Run it"];
  business.faults.set({ delay: 1_000 });
  await tap("Remind the workshop of the photos");
  // It has begun, and nobody can tell.
  business.faults.set({ fail: "drop after saving", paths: ["scripts:start", "scripts:get"] });
  await settle(15_000);
  business.faults.set();
  user.answers = ["Run it"];
  await tap("Thank the customer");
  await settle(500);
  expect([runs("script-6"), runs("script-7")]).toEqual([(before[0] ?? 0) + 1, (before[1] ?? 0) + 1]);

  await stepOut();
  expect(screen.getByLabelText(/^Thank the customer/)).toBeDisabled();
  await settle(20_000);
  expect(alertTitles().at(-1)).toBe("Thank the customer");
  expect(screen.getByLabelText(/^Thank the customer/)).toBeEnabled();
});

test.each([
  [
    "refuses to tell how it went",
    [["Remind the workshop of the photos was started", "How it went can't be seen here."]],
  ],
  ["never ends it", []],
])("a job's scripts can be run again, and the app updated, though the server %s", async (what, told) => {
  await business.signIn("office");
  await open("/jobs/job-1042?tab=items");
  user.answers = ["Run it"];
  if (what !== "never ends it") business.faults.set({ fail: 403, paths: ["scripts:progress"] });
  await tap("Remind the workshop of the photos");
  const [run] = business.server.store.list(scriptRuns, { projectId: "job-1042" }).slice(-1);
  if (what === "never ends it")
    business.colleague(({ patch }) => patch(scriptRuns, run?._id ?? "", { createdAt: Date.now() + 1e9 }));
  await settle(4 * 60_000);
  expect(alerts().slice(1)).toEqual(told);
  expect(screen.getByLabelText("Remind the workshop of the photos")).toBeEnabled();
  expect(isWorkUnderWay()).toBe(false);
});
