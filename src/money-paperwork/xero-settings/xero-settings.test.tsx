import { screen } from "expo-router/testing-library";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

test("the switches rest while any setting is being saved", async () => {
  await business.signIn("owner");
  await open("/xero-settings");
  business.faults.set({ delay: 1_000, paths: ["xero:saveSettings"] });
  await tap(/^Sales go to/);
  await tap(/^210/);
  const resting = () => screen.queryAllByRole("switch", { disabled: true }).length;
  expect(resting()).toBe(2);
  await settle(1_000);
  expect(resting()).toBe(0);
});
