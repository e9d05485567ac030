import { act, renderHook } from "@testing-library/react-native";
import { rpc } from "@/app-frame/server/server-client";
import { inTheApp } from "@/testing/in-the-app";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../../sample-server/areas/entities/tables";
import { refreshReads } from "./query-cache";
import { useLiveRefresh } from "./use-live-refresh";
import { useRpc } from "./use-rpc";

const business = sampleBusiness();

/** A screen with one read, drawn under the live refresh. */
const openScreen = () =>
  renderHook(
    ({ signedIn }: { signedIn: boolean }) => {
      useLiveRefresh(signedIn);
      return useRpc("pricing:mayISee");
    },
    { ...inTheApp, initialProps: { signedIn: true } },
  );

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const reads = () => business.calls("pricing:mayISee").length;
const checks = () => business.calls("live:state").length;
const colleagueSaves = () => rpc("mutation", "entities:update", { entityId: "job-1042", notes: `${Date.now()}` });

beforeEach(async () => {
  jest.useFakeTimers();
  returnToApp();
  await business.signIn("office");
});

test("what others change shows within ten seconds, and only then is anything fetched again", async () => {
  openScreen();
  await pass(25_000);
  expect([checks(), reads()]).toEqual([3, 1]);

  await colleagueSaves();
  await pass(10_000);
  expect(reads()).toBe(2);
  await pass(30_000);
  expect(reads()).toBe(2);
});

test("at midnight everything is read afresh, though nobody has changed anything", async () => {
  jest.setSystemTime(new Date("2026-12-24T23:59:30"));
  openScreen();
  await pass(25_000);
  expect(reads()).toBe(1);
  await pass(60_000);
  expect(reads()).toBe(2);
});

test("it rests while the app is away, and shows at once what has changed meanwhile", async () => {
  openScreen();
  await pass(1000);
  await act(async () => leaveApp());
  await colleagueSaves();
  await pass(60_000);
  expect([checks(), reads()]).toEqual([1, 1]);

  await act(async () => returnToApp());
  await pass(10);
  expect([checks(), reads()]).toEqual([2, 2]);
});

test("it lets a save go first", async () => {
  openScreen();
  await pass(1000);
  business.colleague(({ patch }) => patch(entities, "job-1042", { notes: "Ring first" }));
  business.faults.set({ fail: "silence", paths: ["entities:update"] });
  colleagueSaves().catch(() => {});
  await pass(20_000);
  expect([checks(), reads()]).toEqual([3, 1]);
  await pass(20_000);
  expect(reads()).toBeGreaterThan(1);
});

test.each([503, 404])("a check that fails with %i doesn't lose the place", async (fail) => {
  openScreen();
  await pass(1000);
  business.faults.set({ fail, paths: ["live:state"], times: 1 });
  await colleagueSaves();
  await pass(10_000);
  expect(reads()).toBe(1);
  await pass(10_000);
  expect(reads()).toBe(2);
});

test("what changed before the first check got through shows as well", async () => {
  business.faults.set({ fail: 503, paths: ["live:state"], times: 1 });
  openScreen();
  await pass(1000);
  await colleagueSaves();
  await pass(10_000);
  expect(reads()).toBe(2);
});

test("what couldn't be read comes by itself once the server answers; what was refused stays so", async () => {
  business.faults.set({ fail: 503, paths: ["pricing:mayISee"] });
  const { result } = openScreen();
  await pass(9_000);
  expect([reads(), result.current.status]).toEqual([3, "error"]);
  business.faults.set();
  await pass(1_500);
  expect([reads(), result.current.status]).toEqual([4, "success"]);

  business.faults.set({ fail: 403, paths: ["pricing:mayISee"] });
  await colleagueSaves();
  await pass(40_000);
  expect(reads()).toBe(7);
});

test("in an outage a screen stops asking and reporting, and comes back with the server", async () => {
  business.faults.set({ fail: 503 });
  const { result } = openScreen();
  await pass(120_000);
  expect(reads()).toBe(3);
  business.faults.set();
  await pass(10_500);
  expect([reads(), result.current.status]).toEqual([4, "success"]);
});

test("what stays broken while the server answers is tried twice more, then left to the user", async () => {
  business.faults.set({ fail: 503, paths: ["pricing:mayISee"] });
  openScreen();
  await pass(120_000);
  expect(reads()).toBe(9);
});

test("what a colleague has changed shows by itself, also when the page got no answer for a while", async () => {
  const { result } = openScreen();
  await pass(1_000);
  business.faults.set({ fail: "silence", paths: ["pricing:mayISee"] });
  await colleagueSaves();
  await pass(35_000);
  business.faults.set();
  await pass(25_000);
  expect(result.current).toMatchObject({ status: "success" });
});

test("after every short outage, however soon one follows the other, the screen is read again", async () => {
  const { result } = openScreen();
  await pass(1_000);
  for (const _ of ["first", "second"]) {
    business.faults.set({ fail: 503 });
    act(() => void refreshReads());
    await pass(5_000);
    expect(result.current.status).toBe("error");
    business.faults.set();
    await pass(5_000);
    expect(result.current.status).toBe("success");
  }
});

test("a server without live versions is asked once a sign-in", async () => {
  business.faults.set({ fail: 404, paths: ["live:state"] });
  const { rerender } = openScreen();
  await pass(30_000);
  await act(async () => returnToApp());
  expect(checks()).toBe(1);

  rerender({ signedIn: false });
  await pass(30_000);
  expect(checks()).toBe(1);
  rerender({ signedIn: true });
  await pass(30_000);
  expect(checks()).toBe(2);
});
