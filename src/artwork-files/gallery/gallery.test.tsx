import { fireEvent, screen } from "expo-router/testing-library";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";

const business = sampleBusiness();
const searches = () => business.calls("artworkFiles:searchImages").flatMap(({ query }) => query ?? []);

beforeEach(async () => {
  await business.signIn("owner");
});

test("pictures are searched for once typing pauses, and lead to their job", async () => {
  const app = await open("/gallery");
  const box = screen.getByLabelText(/^Search pictures/);
  for (const text of [" ", "hall", "hall from "]) fireEvent.changeText(box, text);
  await settle(300);
  expect(searches()).toEqual(["hall from"]);
  expect(screen.getByText("1 picture matches")).toBeVisible();
  expect(screen.getByLabelText("Site photos, 1")).toBeVisible();

  await tap("Hall A, from the stage.jpg");
  expect(screen.getByText("Taken in Hall A")).toBeVisible();
  await tap("Open job");
  expect(app.getPathname()).toBe("/jobs/job-1043");
});

test("a search that can't be read doesn't pass off other pictures as its own", async () => {
  await open("/gallery");
  business.faults.set({ fail: 503, paths: ["artworkFiles:searchImages"] });
  await tap(/^Artwork/);
  await settle(10_000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByLabelText("Coffee first, sketch.png")).toBeVisible();
});
