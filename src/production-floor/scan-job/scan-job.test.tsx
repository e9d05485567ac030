import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { openScreen } from "@/app-frame/opening/open-screen";
import { camera } from "@/testing/phone/camera";
import { open, settle, tap, type, typeAndEnter } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();
const FIELD = "Or type the job number";
const SHEET = "https://signs.example/app/scan/job/job-1050";

test("a sheet before the camera opens its job once, and the way back leads past the scanner", async () => {
  await business.signIn("printer");
  const app = await open("/scan-job");
  business.faults.set({ delay: 1000 });
  await camera.see(SHEET);
  await camera.see(SHEET);
  await settle(600);
  expect(business.calls("numbers:find")).toHaveLength(1);
  expect(app.getPathname()).toBe("/jobs/job-1050");
});

test("a slow answer leaves whoever has gone elsewhere where they are", async () => {
  await business.signIn("printer");
  const app = await open("/equipment");
  act(() => openScreen("/scan-job"));
  await settle();
  business.faults.set({ delay: 1000 });
  await camera.see(SHEET);
  act(() => router.back());
  await settle(600);
  expect(business.calls("numbers:find")).toHaveLength(1);
  expect(app.getPathname()).toBe("/equipment");
});

test("a paired scanner types from the start, and over a code that led nowhere", async () => {
  await business.signIn("printer");
  const app = await open("/scan-job");
  const field = () => screen.getByLabelText(FIELD);
  expect(field().props).toMatchObject({ autoFocus: true, showSoftInputOnFocus: false });
  fireEvent(field(), "focus");
  expect(field().props.showSoftInputOnFocus).toBe(true);

  await typeAndEnter(FIELD, "7777");
  expect(screen.getByText("No job 7777 in Zovri")).toBeVisible();
  expect(field().props.selection).toEqual({ start: 0, end: 4 });
  fireEvent(field(), "selectionChange");
  expect(field().props.selection).toBeUndefined();
  await typeAndEnter(FIELD, "JP1050");
  expect(app.getPathname()).toBe("/jobs/job-1050");
});

test("what is no job's code isn't looked up, and a number without a job says so", async () => {
  await business.signIn("printer");
  const app = await open("/scan-job");
  await camera.see("9312345000017");
  expect(screen.getByText("That isn't a code from a Zovri job sheet")).toBeVisible();
  expect(business.calls("numbers:find")).toEqual([]);
  await typeAndEnter(FIELD, "7777");
  expect(screen.getByText("No job 7777 in Zovri")).toBeVisible();
  business.faults.set({ fail: "drop before saving" });
  await tap("Open the job");
  await settle(4000);
  expect(screen.getByText("Couldn't look that up")).toBeVisible();
  business.faults.set();
  await type(FIELD, "jp 1050");
  await tap("Open the job");
  expect(app.getPathname()).toBe("/jobs/job-1050");
});
