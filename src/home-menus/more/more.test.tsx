import { fireEvent, screen } from "expo-router/testing-library";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { askAs } from "../../../sample-server/ask-as";
import { sharingWords } from "./more";
import { updateWords } from "./update-row";

const business = sampleBusiness();

test("an owner takes a page off a role's menu, and it leaves a colleague's More", async () => {
  await business.signIn("owner");
  await open("/more");
  fireEvent(screen.getByLabelText(/^Materials/), "longPress");
  await settle();
  // Quick taps: only what stands in the end counts.
  for (const _tap of [1, 2, 3]) await tap(/^Production, /);
  await settle(2000);
  const theirs = await askAs("printer", business.server).read("orgs:myRole");
  expect(theirs.off).toContain("materials");
});

test("the update and the shared location are told in words", () => {
  expect(updateWords({ phase: "downloading", got: 512, bytes: 1024 })).toBe("Downloading… 50%");
  expect(updateWords({ phase: "downloading", got: 1024, bytes: 1024 })).toBe("Downloading… 99%");
  expect(updateWords({ phase: "downloading" })).toBe("Downloading… 0%");
  expect(updateWords({ phase: "ready", bytes: 41_600_000 })).toBe("A new version is ready · 42 MB");
  const hoursText = "7 am to 5 pm";
  expect(sharingWords({ sharing: true, always: false, hoursText })).toBe("On, in work hours (7 am to 5 pm)");
  expect(sharingWords({ sharing: true, always: true, hoursText })).toBe("On, all the time");
});
