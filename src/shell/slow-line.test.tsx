import { router } from "expo-router";
import { act, fireEvent, screen } from "expo-router/testing-library";
import { RefreshControl } from "react-native";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { alertTitles, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { entities } from "../../sample-server/areas/entities/tables";

const business = sampleBusiness();

/** It has dates, lines and people enough to be read for a while. */
const JOB = "job-1056";
const ROUND_TRIP = 1_000;

/** Over the list of jobs, so that there is more to read than the page in front. */
async function openJob() {
  await business.signIn("office");
  const app = await open("/jobs");
  act(() => router.push(`/jobs/${JOB}`));
  await settle(2_000);
  return app;
}

/** From now on each answer takes a round trip, and five are under way at a time. */
const slowDown = (faults = {}) => business.faults.set({ delay: ROUND_TRIP, connections: 5, ...faults });

/** Round trips from `act` until it is so. */
async function roundTrips(start: () => unknown, isSo: () => boolean): Promise<number> {
  const began = Date.now();
  await act(async () => void start());
  while (!isSo() && Date.now() - began < 20 * ROUND_TRIP) await act(() => jest.advanceTimersByTimeAsync(50));
  return (Date.now() - began) / ROUND_TRIP;
}

const press = (label: string | RegExp) => () => fireEvent.press(screen.getByLabelText(label));
const shows = (words: RegExp) => () => screen.queryAllByText(words).length > 0;
const renamed = (name: string) => business.colleague(({ patch }) => patch(entities, JOB, { name }));

test.each<[what: string, fillIn: () => Promise<void>, most: number, shown: RegExp]>([
  [
    "a job renamed",
    async () => {
      fireEvent.press(screen.getAllByText("New signs on twenty wharves").at(-1) as never);
      await settle();
      await type("Name", "Twenty wharves");
    },
    4,
    /^Twenty wharves$/,
  ],
  [
    "somebody put on a date, in two saves",
    async () => {
      fireEvent.press(screen.getAllByLabelText(/^Delivery · .*(Mon|Tue|Wed|Thu)/)[0] as never);
      await settle();
      await type("Note (optional)", "By boat");
      fireEvent.press(screen.getAllByLabelText(/^Add /)[0] as never);
    },
    5,
    /By boat/,
  ],
])("%s: the form closes in time, onto what was saved", async (_what, fillIn, most, shown) => {
  const app = await openJob();
  await fillIn();
  slowDown();
  const isClosed = () => app.getPathname() === `/jobs/${JOB}`;
  expect(await roundTrips(press("Save"), isClosed)).toBeLessThanOrEqual(most + 0.1);
  // It is drawn a turn of the timers later.
  await settle(1);
  expect(screen.getAllByText(shown)[0]).toBeVisible();
});

test("a save that never arrived is told before the page is read again", async () => {
  await openJob();
  slowDown({ fail: "drop before saving", paths: ["jobDates:setDone"] });
  const tick = () => fireEvent.press(screen.getAllByLabelText(/^Tick .* done$/)[0] as never);
  expect(await roundTrips(tick, () => alertTitles().length > 0)).toBeLessThanOrEqual(3.1);
  expect(alertTitles()).toEqual(["That didn't save"]);

  business.faults.set();
  act(() => router.push("/jobs/line?id=line-1042-13&tab=steps"));
  await settle(2_000);
  await tap(/^Pack,/);
  slowDown({ fail: "drop before saving", paths: ["processes:removeStep"] });
  user.answers = ["Take off"];
  expect(await roundTrips(press("Take off this line"), () => alertTitles().length > 2)).toBeLessThanOrEqual(3.1);
  expect(alertTitles().at(-1)).toBe("That didn't save");
});

test("what is in front is new first, when the user comes back and when they pull", async () => {
  await openJob();
  act(leaveApp);
  await settle(20_000);
  slowDown();
  renamed("While away");
  expect(await roundTrips(returnToApp, shows(/^While away$/))).toBeLessThanOrEqual(2.1);
  await settle(10_000);
  renamed("Since then");
  const pull = () => screen.UNSAFE_getAllByType(RefreshControl).at(-1)?.props.onRefresh();
  expect(await roundTrips(pull, shows(/^Since then$/))).toBeLessThanOrEqual(2.1);
});
