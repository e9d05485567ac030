import { screen } from "expo-router/testing-library";
import { lastTabs } from "@/job-page/last-picked";
import { alertTitles, open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();
const sent = () => business.calls("artworkFiles:link").map(({ fileId, role }) => [fileId.at(-1), role]);

test("photos go on the job one after another up to a failure, and a lost answer is none", async () => {
  lastTabs.clear();
  await business.signIn("office");
  await open("/jobs/job-1049?tab=install");
  await tap("Photos");
  business.faults.set({ fail: ["drop after saving", 503], every: 2, paths: ["artworkFiles:link"] });
  await tap("Add all 5");
  expect(screen.getByText("Add 5 photos as")).toBeVisible();
  await tap("Finished install");
  await settle(20_000);
  expect(sent()).toEqual(["6", "7", "8", "9"].map((photo) => [photo, "completed_photo"]));
  expect(alertTitles()).toEqual(["That didn't save"]);
  expect(screen.getByText("Photos (3)")).toBeVisible();
  expect(screen.getByLabelText("Add all 2")).toBeVisible();
});
