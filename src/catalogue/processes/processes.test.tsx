import { screen } from "expo-router/testing-library";
import { alerts, alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { processes } from "../../../sample-server/areas/processes/tables";

const business = sampleBusiness();
const stored = (id: string) => business.server.store.find(processes, id);
const shownOrder = () =>
  screen
    .getAllByLabelText(/^Move .* up$/)
    .map(({ props }) => props.accessibilityLabel.slice("Move ".length, -" up".length));

test("an owner moves a process, changes its price, removes it and brings it back", async () => {
  await business.signIn("owner");
  await open("/processes");
  await tap("Change the order");
  expect(screen.queryByLabelText("Find a process")).toBeNull();
  business.faults.set({ delay: 1000 });
  await tap("Move Laminate up");
  await tap("Move Laminate up");
  expect(shownOrder().slice(3, 6)).toEqual(["Laminate", "Printer - Latex", "Printer - Flatbed"]);
  await settle(5000);
  business.faults.set();
  expect(shownOrder().slice(3, 6)).toEqual(["Laminate", "Printer - Latex", "Printer - Flatbed"]);
  expect(stored("process-laminate")?.position).toBe(4);
  await tap("Done");

  await tap(/^Laminate, Production · \$20\/m² · /);
  await tap("Charged, $20/m²");
  await tap("Per piece");
  await type("Its rate, ex GST, per piece", "1,5");
  await tap("Save");
  expect(alerts()).toEqual([["That didn't save", "That needs to be a number."]]);
  expect(stored("process-laminate")?.price).toEqual({ basis: "sqm", rate: 20 });
  await type("Its rate, ex GST, per piece", "1.5");
  await tap("Save");
  await settle();
  expect(screen.getByLabelText("Charged, $1.50 each")).toBeVisible();

  user.answers = ["Archive"];
  await tap("Archive process");
  await settle();
  expect(screen.queryByLabelText(/^Laminate, /)).toBeNull();
  await tap("Removed (2)");
  await tap("Bring back Laminate");
  await settle();
  expect(screen.getByLabelText(/^Laminate, Production · \$1\.50 each/)).toBeVisible();
  expect(stored("process-laminate")?.archived).toBeFalsy();
});

test("a process that moves leaves the ones in place that a colleague has moved meanwhile", async () => {
  await business.signIn("owner");
  await open("/processes");
  await tap("Change the order");
  const [first = "", second = "", third = "", fourth = ""] = shownOrder();
  const idOf = (name: string) => business.server.store.list(processes, { name })[0]?._id ?? "";
  business.colleague(({ patch }) => {
    patch(processes, idOf(first), { position: 2 });
    patch(processes, idOf(second), { position: 1 });
  });
  await tap(`Move ${fourth} up`);
  expect(shownOrder().slice(0, 4)).toEqual([second, first, fourth, third]);
  expect([second, first, fourth, third].map((name) => stored(idOf(name))?.position)).toEqual([1, 2, 3, 4]);
});

test("a printer reads how a step is done and sees no price", async () => {
  await business.signIn("printer");
  await open("/processes");
  expect(screen.queryByText(/\$/)).toBeNull();
  await tap(/^Laminate, Production · \d+ lines$/);
  expect(screen.getByText("Let the ink dry overnight first.")).toBeVisible();
  expect(screen.queryByText("Price")).toBeNull();
  expect(screen.queryByText(/\$/)).toBeNull();
});

test("what a process asks for shows once it is saved, and follows its kind", async () => {
  await business.signIn("office");
  await open("/processes/process-hem");
  await tap(/^Needs artwork/);
  await tap(/^It prints/);
  expect(screen.getByText(/and read Printing while it's done/)).toBeVisible();
  expect(stored("process-hem")).toMatchObject({ artwork: true, prints: true });

  await tap("Kind of step, Production · Making it in the workshop");
  await tap("Design, Coming up with it");
  for (const gone of [/^Needs artwork/, /^What it does/, "Add a material"])
    expect(screen.queryByLabelText(gone)).toBeNull();
});

test("materials that couldn't be read aren't materials that are all on it", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: ["materialTypes:list"] });
  await open("/processes/process-latex");
  await settle(5000);
  expect(screen.queryByLabelText("Add a material")).toBeNull();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByLabelText("Add a material")).toBeVisible();
});

test("materials taken off in a row all go, and what a colleague has added meanwhile stays", async () => {
  await business.signIn("office");
  await open("/processes/process-latex");
  const materials = ["material-acm", "material-cast-vinyl", "material-clear-vinyl", "material-wall-vinyl"];
  business.colleague(({ patch }) => patch(processes, "process-latex", { materials }));
  business.faults.set({ delay: 3000 });
  user.answers = ["Take off"];
  const names = ["Cast vinyl", "Clear vinyl", "Wall vinyl"];
  for (const name of names) {
    await tap(`Take ${name} off`);
    // The first is on its way by then, and the others wait.
    while (!business.calls("processes:save").length) await settle(100);
  }
  expect(alertTitles()).toEqual(names.map((name) => `Take ${name} off Printer - Latex?`));
  expect(screen.queryByText("Clear vinyl")).toBeNull();
  await settle(5000);
  expect(stored("process-latex")?.materials).toEqual(["material-acm"]);
});

test("the same number charged for something else counts as saved only once it is", async () => {
  await business.signIn("owner");
  await open("/processes/process-laminate");
  await tap("Charged, $20/m²");
  await tap("Per piece");
  await type("Its rate, ex GST, per piece", "20");
  business.faults.set({ fail: "drop before saving", paths: ["processes:save"] });
  await tap("Save");
  expect(alertTitles()).toEqual(["That may not have saved"]);
  business.faults.set({ fail: "drop after saving", paths: ["processes:save"] });
  await tap("Save");
  expect(alertTitles()).toHaveLength(1);
  expect(screen.getByLabelText("Charged, $20 each")).toBeVisible();
});

test("a new minimum leaves the rate that a colleague has set meanwhile", async () => {
  await business.signIn("owner");
  await open("/processes/process-laminate");
  await tap(/^At least, per line/);
  business.colleague(({ patch }) => patch(processes, "process-laminate", { price: { basis: "lm", rate: 7 } }));
  await type("The least a line is charged for it, ex GST", "40");
  await tap("Save");
  expect(stored("process-laminate")?.price).toEqual({ basis: "lm", rate: 7, minimum: 40 });
});

test("a new minimum brings a price back that a colleague has taken away meanwhile only after a question", async () => {
  await business.signIn("owner");
  await open("/processes/process-laminate");
  await tap(/^At least, per line/);
  business.colleague(({ patch }) => patch(processes, "process-laminate", { price: undefined }));
  await type("The least a line is charged for it, ex GST", "40");
  await tap("Save");
  expect(alertTitles()).toEqual(["This has been taken away meanwhile"]);
  expect(stored("process-laminate")?.price).toBeUndefined();
  user.answers = ["Save mine"];
  await tap("Save");
  expect(stored("process-laminate")?.price).toEqual({ basis: "sqm", rate: 20, minimum: 40 });
});
