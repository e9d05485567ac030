import { subDays } from "date-fns/subDays";
import { screen } from "expo-router/testing-library";
import { alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { machineUses } from "../../../sample-server/areas/equipment/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();

/** Two of today and two of yesterday, at whatever hour this runs: early on, the sample's morning lies on the day before. */
beforeEach(() =>
  business.colleague(({ list, patch }) => {
    for (const [index, { _id }] of list(machineUses).entries())
      patch(machineUses, _id, { at: subDays(Date.now(), index < 2 ? 0 : 1).getTime() });
  }),
);

test("what the machines used is counted off stock by the day, and test prints are left out", async () => {
  await business.signIn("owner");
  await open("/equipment");
  user.answers = ["Don't count it", "Count it"];
  await tap("Don't count Yellow ink");
  expect(screen.getByText("Yellow ink won't be counted")).toBeVisible();
  await tap("Confirm yesterday");
  expect(alertTitles()).toEqual(["Don't count this Yellow ink?", "Count yesterday off stock?"]);
  expect(screen.getByText("Yesterday: counted 1 entry off stock")).toBeVisible();
  expect(screen.queryByLabelText("Confirm yesterday")).toBeNull();
  expect(screen.queryByLabelText("Confirm all")).toBeNull();
});

test.each([
  ["whose answer got lost", "drop after saving"],
  ["that never arrived, while a colleague has left all out,", "drop before saving"],
] as const)("a count %s isn't said to be done, nor to have failed", async (_which, fail) => {
  await business.signIn("owner");
  await open("/equipment");
  if (fail === "drop before saving") {
    const colleague = askAs("office", business.server);
    const { rows } = await colleague.read("equipment:pendingUsage");
    await colleague.save("equipment:dismissUsage", { ids: rows.map(({ _id }) => _id) });
  }
  user.answers = ["Count it"];
  business.faults.set({ fail, paths: ["equipment:confirmUsage"] });
  await tap("Confirm all");
  await settle(3000);
  expect(alertTitles()).toEqual(["Count everything off stock?", "That may not have saved"]);
  expect(screen.queryByText(/off stock$/)).toBeNull();
});

test("what a colleague has counted meanwhile isn't said to be left out", async () => {
  await business.signIn("owner");
  await open("/equipment");
  const colleague = askAs("office", business.server);
  const { rows } = await colleague.read("equipment:pendingUsage");
  await colleague.save("equipment:confirmUsage", { ids: rows.map(({ _id }) => _id) });
  user.answers = ["Don't count it"];
  await tap("Don't count Clear vinyl");
  expect(alertTitles()).toEqual(["Don't count this Clear vinyl?", "That didn't save"]);
  expect(screen.queryByText("Clear vinyl won't be counted")).toBeNull();
});

test("a printer sees the machines, and counts nothing", async () => {
  await business.signIn("printer");
  await open("/equipment");
  expect(screen.getByLabelText("Wide Latex, open it")).toBeVisible();
  expect(screen.queryByText("What the equipment used")).toBeNull();
  await open("/equipment/gone");
  expect(screen.getByText("This machine isn't here any more")).toBeVisible();
});
