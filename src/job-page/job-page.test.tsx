/*
 * Plays a user at the job page: signs in under a role, opens an address, taps by label and checks
 * what the screen then shows. The sample business is shared by the tests, and so is the memory of
 * picked tabs, which lives outside the page and is emptied before each test.
 */
import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { lastTabs } from "./last-picked";

const business = sampleBusiness();
// Without this, a tab picked on job-1042 in one test would show first when the next test opens
// that job.
beforeEach(() => lastTabs.clear());

const tabs = () => screen.getAllByRole("tab", { selected: true }).map((tab) => tab.props.accessibilityLabel);

test("the tab last picked on a job shows when it is opened again, unless a link asks for another", async () => {
  await business.signIn("office");
  await open("/jobs/job-1042");
  expect(tabs()).toEqual(["Overview"]);
  await tap("Items, 14");

  const reopen = async (address: `/jobs/${string}`) => {
    act(() => router.replace(address as "/"));
    await settle();
  };
  await reopen("/jobs/job-1050");
  expect(tabs()).toEqual(["Overview"]);
  await reopen("/jobs/job-1042");
  expect(tabs()).toEqual(["Items, 14"]);
  // lastTabs still holds the Items tab for job-1042 here, so this proves that the address outranks
  // the memory.
  await reopen("/jobs/job-1042?tab=production");
  expect(tabs()).toEqual(["Production"]);
});

test("tabs that don't fit are picked behind More, which then bears their name", async () => {
  await business.signIn("office");
  await open("/jobs/job-1042");
  await tap(/^More of this job: Install, /);
  await tap("Mail (5), 5 email conversations about this job");
  expect(screen.getByLabelText("Mail, open. More of this job")).toBeOnTheScreen();
  // What is remembered is the tab's key, "emails", not its label "Mail".
  expect(lastTabs.get("job-1042")).toBe("emails");
});

test("a link that asks for the way opens it once", async () => {
  await business.signIn("installer");
  await open("/jobs/job-1043?go=directions");
  expect(Linking.openURL).toHaveBeenCalledTimes(1);
  expect(Linking.openURL).toHaveBeenCalledWith(expect.stringContaining("/maps/dir/?api=1&destination="));
  // A minute of fake time gives a second opening the chance to happen before the calls are counted
  // again.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(Linking.openURL).toHaveBeenCalledTimes(1);
  expect(screen.queryByLabelText("Installer")).toBeNull();
});

test("a job that can't be read says so, and can be tried again", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 503, paths: ["entities:getDetail"] });
  await open("/jobs/job-1042");
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  // Called with nothing, it ends the failure, so that the second try gets through.
  business.faults.set();
  await tap("Try again");
  expect(screen.getByText("Brightwater Cafe: new shopfront")).toBeVisible();
});
