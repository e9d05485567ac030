import { screen } from "expo-router/testing-library";
import { alertTitles, open, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

const chosen = () =>
  screen.getAllByRole("radio", { checked: true }).map(({ props }) => props.accessibilityLabel.split(",")[0]);

test("the level that is tapped last stays, also when that is the one from before", async () => {
  await business.signIn("office");
  await open("/talk-settings");
  expect(chosen()).toEqual(["Balanced"]);
  await tap(/^Balanced/);
  expect(business.calls("companion:setSettings")).toEqual([]);
  await tap(/^Thorough/);
  await tap(/^Balanced/);
  expect(chosen()).toEqual(["Balanced"]);
  expect(business.calls("companion:setSettings").at(-1)).toEqual({ intelligence: "balanced" });
  expect(alertTitles()).toEqual([]);
});
