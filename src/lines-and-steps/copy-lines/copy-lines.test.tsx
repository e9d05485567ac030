import { screen } from "expo-router/testing-library";
import { alerts, open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { roles } from "../../../sample-server/areas/orgs/tables";
import { aboutLine } from "./copy-line-row";

const business = sampleBusiness();
const linesOf = (jobId: string) => business.server.store.list(entities, { kind: "item", parentId: jobId });

test.each([
  [{ quantity: 0, sided: "mixed", parts: 1 }, "1 part"],
  [
    { quantity: 4, width_mm: 900, material: "ACM", sided: "double", group: "Bar" },
    "×4 · 900 × ? mm · ACM · Double sided · in Bar",
  ],
])("a line with %j is told as “%s”", (line, words) => {
  expect(aboutLine({ id: "line", name: "Fascia", steps: [], ...line })).toBe(words);
});

test.each(["/jobs/copy-lines", "/jobs/change-lines"])(
  "%s, opened without a job, asks which one is meant",
  async (address) => {
    await business.signIn("office");
    await open(address);
    expect(screen.getByText("Which job?")).toBeVisible();
  },
);

test("the office copies some lines of another job, once though the answer gets lost", async () => {
  await business.signIn("office");
  await open("/jobs/copy-lines?jobId=job-1050");
  await type("Job number, name or customer", "nowhere");
  await settle();
  expect(screen.getByText("No job with lines matches “nowhere”")).toBeVisible();
  await type("Job number, name or customer", "market");
  await settle();
  await tap(/^JP1055/);
  await tap("Untick all");
  expect(screen.getByLabelText("Tick a line to copy")).toBeDisabled();
  await tap("Copy Banner");
  await tap("Copy A-frame");
  await tap("Price them today");
  business.faults.set({ fail: "empty after saving", paths: ["lines:copyFromJob"] });
  await tap("Copy 2 lines", 2);
  await settle(5000);
  expect(business.calls("lines:copyFromJob")).toEqual([
    { jobId: "job-1050", fromJobId: "job-1055", lineIds: ["line-1055-2", "line-1055-3"], prices: "today" },
  ]);
  expect(linesOf("job-1050").map(({ name }) => name)).toEqual(["Banner", "A-frame"]);
  expect(alerts()).toEqual([["2 lines copied", expect.stringMatching(/^From JP1055 +Night market, Gate 4, with/)]]);
});

test("whoever sees no prices copies lines at those of today", async () => {
  business.colleague(({ get, patch }) =>
    patch(roles, "office", { access: { ...get(roles, "office").access, prices: false } }),
  );
  await business.signIn("office");
  await open("/jobs/copy-lines?jobId=job-1050");
  await type("Job number, name or customer", "market");
  await settle();
  await tap(/^JP1055/);
  await tap(/^Copy \d+ lines$/);
  await settle(5000);
  expect(business.calls("lines:copyFromJob")).toMatchObject([{ prices: "today" }]);
});

test("lines that got lost aren't taken for copied since a colleague has added one of the same name before", async () => {
  await business.signIn("office");
  await open("/jobs/copy-lines?jobId=job-1050");
  await type("Job number, name or customer", "market");
  await settle();
  await tap(/^JP1055/);
  business.colleague(({ add }) =>
    add(entities, { kind: "item", name: "Banner", parentId: "job-1050", changedAt: Date.now() }),
  );
  business.faults.set({ fail: "drop before saving", paths: ["lines:copyFromJob"] });
  await tap(/^Copy \d+ lines$/);
  await settle(5000);
  expect(alerts().map(([title]) => title)).toEqual(["That didn't save"]);
});
