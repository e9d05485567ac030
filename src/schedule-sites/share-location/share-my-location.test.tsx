import { requestBackgroundPermissionsAsync } from "expo-location";
import { screen } from "expo-router/testing-library";
import { sharingHere } from "@/app-frame/location/location";
import { phoneFiles } from "@/testing/phone/file-system";
import { locationSwitch, locationUpdates } from "@/testing/phone/location";
import { alerts, alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { points, sharings } from "../../../sample-server/areas/location/tables";

const business = sampleBusiness();

beforeEach(() => {
  phoneFiles.clear();
  locationUpdates.clear();
  // A Thursday in work hours: at other times a phone sends nothing.
  jest.setSystemTime(new Date("2026-03-05T15:00:00"));
});

const isShared = () => !!business.server.store.find(sharings, "office")?.deviceId;

test("sharing starts, and a stop without signal can be repeated until the server has heard it", async () => {
  await business.signIn("office");
  await open("/location");
  expect(screen.getByText("You're not sharing your location")).toBeVisible();
  expect(screen.queryByText("What Zovri has kept")).toBeNull();
  locationSwitch.isOn = false;
  await tap("Share my location");
  expect(screen.getByText("Turn on Location on your phone, then try again.")).toBeVisible();
  locationSwitch.isOn = true;
  await tap("Share my location");
  await settle();
  expect(screen.getByText("You're sharing your location")).toBeVisible();
  expect(screen.getByText("1 place")).toBeVisible();
  expect(isShared()).toBe(true);

  business.faults.set({ fail: "drop before saving" });
  await tap("Stop sharing");
  await settle(10_000);
  expect(locationUpdates.size).toBe(0);
  expect(alertTitles()).toEqual(["That may not have saved"]);
  expect(screen.getByText("Sharing from Dan's phone")).toBeVisible();

  business.faults.set();
  await tap("Stop sharing");
  expect(screen.getByText("You're not sharing your location")).toBeVisible();
  expect(isShared()).toBe(false);
});

test("whoever shares from another phone takes over with this one, or has the server forget where they were", async () => {
  await business.signIn("installer");
  await open("/location");
  expect(screen.getByText("Sharing from Dan's phone")).toBeVisible();
  expect(screen.getByLabelText(/^Wharfside Convention Centre, .+ to /)).toBeVisible();

  jest.mocked(requestBackgroundPermissionsAsync as jest.Mock).mockResolvedValueOnce({ granted: false });
  await tap("Share from this phone instead");
  expect(screen.getByText(/needs "Allow all the time"/)).toBeVisible();
  expect(screen.getByLabelText("Open Settings")).toBeVisible();

  user.answers = ["Forget"];
  business.faults.set({ fail: "drop after saving", paths: ["location:forget"] });
  await tap("Forget where I've been");
  await settle(5_000);
  expect(alerts()).toEqual([
    ["Forget where you've been?", "Zovri deletes the 5 places it has kept from your phone. This can't be undone."],
  ]);
  expect(business.server.store.list(points, { staffId: "installer" })).toEqual([]);
  expect(screen.queryByText("Today")).toBeNull();

  business.faults.set({ fail: "drop after saving", paths: ["location:start"] });
  await tap("Share from this phone instead");
  await settle(5_000);
  expect(alerts()).toHaveLength(1);
  await tap(/^Share all the time/);
  expect(screen.getByText("Harbour Lane Signs can see where you are, all the time.")).toBeVisible();
  expect(business.server.store.find(sharings, "installer")).toMatchObject({
    deviceId: await sharingHere(),
    always: true,
  });
  expect(screen.queryByText(/needs "Allow all the time"/)).toBeNull();
});
