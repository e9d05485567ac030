import { router } from "expo-router";
import { act, screen } from "expo-router/testing-library";
import { open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

test("what should change stays for whoever leaves the layout before they have seen it changed", async () => {
  const address = "/paper-layout?id=ptp_pallet";
  const words = () => screen.getByLabelText("What should change");
  await business.signIn("owner");
  await open(address);
  await type("What should change", "Add the customer");
  business.faults.set({ delay: 1000, paths: ["paper:suggest"] });
  await tap("Change it");
  act(() => router.back());
  await settle(1000);
  act(() => router.push(address));
  await settle();
  expect(words()).toHaveDisplayValue("Add the customer");
  business.faults.set();
  await tap("Change it");
  expect(screen.getByText("Changed, not kept yet")).toBeVisible();
  expect(words()).toHaveDisplayValue("");
});
