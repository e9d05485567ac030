import { act, fireEvent, screen } from "expo-router/testing-library";
import { alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { askAs } from "../../../sample-server/ask-as";
import { ringLine } from "./ring-my-phone";

const business = sampleBusiness();
const isOn = (name: RegExp) => screen.queryByRole("switch", { name, checked: true }) !== null;

beforeEach(() => business.signIn("office"));

test("quick taps on several kinds all count", async () => {
  await open("/my-notifications");
  fireEvent.press(screen.getByLabelText(/^An install moves/));
  fireEvent.press(screen.getByLabelText(/^Somebody puts you on a job/));
  await settle();
  expect(business.calls("notifications:saveMine").at(-1)).toEqual({
    muted: ["request.new", "install.moved", "job.added"],
  });
  expect([isOn(/^An install moves/), isOn(/^A customer approves/)]).toEqual([false, true]);
  expect(screen.queryByLabelText(/^A job runs late/)).toBeNull();
});

test("a kind that was switched on another device stays as it was set there", async () => {
  await open("/my-notifications");
  await askAs("office", business.server).save("notifications:saveMine", { muted: ["request.new", "job.added"] });
  await tap(/^An install moves/);
  expect(business.calls("notifications:saveMine").at(-1)).toEqual({
    muted: ["request.new", "job.added", "install.moved"],
  });
});

test("e-mails stop and start again, on screen at once, and a lost answer is no failure", async () => {
  await open("/my-notifications");
  business.faults.set({ fail: "drop after saving", paths: ["notifications:saveMine"] });
  fireEvent.press(screen.getByLabelText(/^Emails from Zovri/));
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(screen.getByText(/^Stopped: nothing is emailed/)).toBeVisible();
  await settle(1000);
  await tap(/^What's new in Zovri/);
  await tap(/^Emails from Zovri/);
  await settle(1000);
  expect([isOn(/^Emails from Zovri/), isOn(/^What's new in Zovri/), alertTitles()]).toEqual([true, false, []]);

  business.faults.set({ fail: 503, paths: ["notifications:saveMine"] });
  await tap(/^Daily briefing/);
  expect([isOn(/^Daily briefing/), alertTitles()]).toEqual([true, ["That didn't save"]]);
});

test("quiet hours never end at the hour they begin, and can be taken off", async () => {
  await open("/my-notifications");
  await tap(/^Quiet hours, 10pm to 7am/);
  await tap(/^Change the hours/);
  await tap("1am");
  expect(screen.queryByLabelText("1am")).toBeNull();
  await tap("5am");
  expect(screen.getByText("1am to 5am, except urgent ones")).toBeVisible();
  await tap(/^Quiet hours/);
  await tap("No quiet hours");
  expect(screen.getByLabelText("Quiet hours, None")).toBeVisible();
});

test("a role hears less; a choice that fails goes back", async () => {
  await business.signIn("owner");
  await open("/role-hears");
  const [office] = screen.getAllByLabelText("Notifications, Everything on their jobs");
  if (office) fireEvent.press(office);
  await settle();
  await tap(/^Only their installs/);
  expect(business.calls("orgs:setRoleHears")).toEqual([{ role: "owner", hears: "installs" }]);
  business.faults.set({ fail: 503, paths: ["orgs:setRoleHears"] });
  await tap(/^Briefing for Owner, Each day's/);
  expect(screen.getByLabelText(/^Briefing for Owner, Each day's/)).toBeVisible();
  expect([user.answers, alertTitles()]).toEqual([[], ["That didn't save"]]);
});

test.each([
  [{ kind: "test", status: "answered", said: "This is a test" }, "Test call: picked up"],
  [{ status: "failed", said: `${"a".repeat(59)}😀 and more` }, `${"a".repeat(59)}😀: didn't reach the phone`],
  [{ status: "postponed", said: "Hello" }, "Hello: postponed"],
])("%j reads %s", (ring, line) => {
  expect(ringLine({ _id: "one", at: 0, ...ring } as Parameters<typeof ringLine>[0])).toBe(line);
});
