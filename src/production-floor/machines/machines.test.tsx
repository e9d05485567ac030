import { screen } from "expo-router/testing-library";
import { alertTitles, open, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();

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

test("a count whose answer got lost isn't said to have failed", async () => {
  await business.signIn("owner");
  await open("/equipment");
  user.answers = ["Count it"];
  business.faults.set({ fail: "drop after saving", paths: ["equipment:confirmUsage"] });
  await tap("Confirm all");
  expect(alertTitles()).toEqual(["Count everything off stock?"]);
  expect(screen.getByText("Everything: counted 4 entries off stock")).toBeVisible();
});

test("what a colleague has counted meanwhile isn't said to be left out", async () => {
  await business.signIn("owner");
  await open("/equipment");
  const colleague = askAs("office", business.server);
  const { rows } = await colleague.read("equipment:pendingUsage");
  await colleague.save("equipment:confirmUsage", { ids: rows.map(({ _id }) => _id) });
  user.answers = ["Don't count it"];
  await tap("Don't count Yellow ink");
  expect(alertTitles()).toEqual(["Don't count this Yellow ink?", "That didn't save"]);
  expect(screen.queryByText("Yellow ink won't be counted")).toBeNull();
});

test("a printer sees the machines, and counts nothing", async () => {
  await business.signIn("printer");
  await open("/equipment");
  expect(screen.getByLabelText("Wide Latex, open it")).toBeVisible();
  expect(screen.queryByText("What the equipment used")).toBeNull();
  await open("/equipment/gone");
  expect(screen.getByText("This machine isn't here any more")).toBeVisible();
});
