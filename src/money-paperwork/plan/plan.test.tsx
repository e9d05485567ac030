import { fireEvent, screen } from "expo-router/testing-library";
import { open, settle } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

test("a second tap on the other way to show AI help sends nothing", async () => {
  await business.signIn("owner");
  await open("/plan");
  fireEvent.press(screen.getByText("Credits"));
  fireEvent.press(screen.getByText("Credits"));
  await settle();
  expect(business.calls("billing:setUsageDisplay")).toEqual([{ display: "credits" }]);
});
