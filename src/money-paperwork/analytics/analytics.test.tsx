import { screen } from "expo-router/testing-library";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();
const asked = () => business.calls("reports:analytics").at(-1);

test("the owner looks closer at the figures and comes back", async () => {
  await business.signIn("owner");
  await open("/analytics");
  await tap(/^Metrobuild Constructions,/);
  expect(asked()).toEqual({ range: "last-12-months", compare: "year", customerId: "company-metrobuild" });
  await tap(new RegExp(`^${new Date().getFullYear()}.* job`));
  expect(asked()).toMatchObject({ from: expect.stringMatching(/-01-01$/), customerId: "company-metrobuild" });
  await tap("Back");
  expect(screen.getByLabelText("Last 12 months")).toBeSelected();
  await tap(/^Only Metrobuild/);
  expect(screen.queryByText(/^Only Metrobuild/)).toBeNull();
});

test("nobody else is told them, also once a role that couldn't be read is there", async () => {
  await business.signIn("office");
  business.faults.set({ fail: 500, paths: ["orgs:myRole"] });
  await open("/analytics");
  await settle(10_000);
  business.faults.set({});
  await tap("Try again");
  expect(screen.getByText("Analytics is for owners and admins")).toBeOnTheScreen();
  expect(business.calls("reports:analytics")).toEqual([]);
});
