import { screen } from "expo-router/testing-library";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { history } from "../../../sample-server/areas/timeline/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();

test("what is saved shows in the activity of who did it, and opens what it is about", async () => {
  await business.signIn("owner");
  await askAs("office", business.server).save("entities:update", { entityId: "job-1050", name: "New shed sign" });
  const app = await open("/activity");
  await tap("Whose activity: The team");
  await tap("Tom Whitfield");
  await tap("Edits");
  expect(business.calls("timeline:team").at(-1)).toEqual({ userId: "office", kinds: ["edited"] });
  await tap(/^Tom Whitfield changed name to New shed sign, /);
  expect(app.getPathname()).toBe("/jobs/job-1050");
});

test("a failed read is no empty list, and the choices stay", async () => {
  await business.signIn("owner");
  business.faults.set({ fail: 503, paths: ["timeline:team"] });
  await open("/activity");
  await settle(5_000);
  expect(screen.getByText("Couldn't load this")).toBeVisible();
  business.faults.set();
  await tap("Try again");
  expect(screen.getAllByText("Yesterday")[0]).toBeVisible();
  await tap("Whose activity: The team");
  await tap("Ali");
  expect(screen.getByText("Nothing matches. Try everyone, or everything.")).toBeVisible();
});

test("page after page tells everything once", async () => {
  const ask = askAs("owner", business.server);
  const ids: string[] = [];
  let before: number | undefined;
  for (let more = true; more; ) {
    const page = await ask.read("timeline:team", { scope: "everyone", ...(before && { before }) });
    ids.push(...page.entries.map(({ _id }) => _id));
    before = page.entries.at(-1)?.at;
    more = page.more;
  }
  expect(new Set(ids).size).toBe(ids.length);
  expect(ids).toHaveLength(business.server.store.list(history).length);
});
