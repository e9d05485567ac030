import { screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { open, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();

test("each part of a venue's site opens at its own place, and shows what was changed there", async () => {
  await business.signIn("installer");
  await open("/venues/venue-ellery");
  await tap(/^Porte-cochère, No limits known yet/);
  expect(screen.getByLabelText("Name").props.value).toBe("Porte-cochère");
  await type("Height limit (mm)", "2100");
  await tap("Save");
  expect(screen.getByLabelText("Porte-cochère, 2.1 m high max")).toBeVisible();
  expect(screen.getByLabelText(/^The dock in Phillip Lane, 2.3 m high max/)).toBeVisible();

  await tap("Add a size measured here");
  await type("What", "Revolving door");
  await type("Width (mm)", "900");
  await type("Height (mm)", "2200");
  await tap("Save");
  expect(screen.getByLabelText("Revolving door, 900 × 2200 mm")).toBeVisible();
  expect(screen.getByLabelText(/^Last checked .*, Checked on the phone$/)).toBeVisible();
});

test("a website of the site opens as a web page", async () => {
  await business.signIn("installer");
  await open("/venues/venue-wharfside");
  await tap(/^Book ahead, /);
  expect(Linking.openURL).toHaveBeenLastCalledWith("https://wharfside.example/docks");
});
