import { screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { lastTabs } from "@/job-page/last-picked";
import { alerts, alertTitles, open, settle, tap, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { incoming } from "../../../sample-server/areas/artwork/tables";
import { storedFiles } from "../../../sample-server/areas/artwork-files/tables";
import { askAs } from "../../../sample-server/ask-as";

const business = sampleBusiness();
const ITEMS = "/jobs/job-1049?tab=items";
const PLACE = "Put 2 matching on their lines";

const UNHEARD = ["That may not have saved", "It's decided, but no answer came. Check that it went as you wanted."];

const onLines = () =>
  business.server.store.list(storedFiles, { entityId: "job-1049", role: "source_artwork" }).map(({ name }) => name);

beforeEach(async () => {
  lastTabs.clear();
  await business.signIn("office");
});

test("what clearly matches goes on its lines once, though the answer gets lost, and off again with Undo", async () => {
  await open(ITEMS);
  user.answers = ["Undo"];
  const before = onLines();
  business.colleague(({ add }) =>
    add(storedFiles, {
      name: "by hand.pdf",
      entityId: "job-1049",
      itemId: "line-1049-3",
      role: "source_artwork",
      uploadedBy: "user:owner",
    }),
  );
  business.faults.set({ fail: "drop after saving", paths: ["artwork:useMatching", "artworkFiles:remove"], times: 2 });
  await tap(PLACE, 2);
  await settle(10_000);
  expect(business.calls("artwork:useMatching")).toHaveLength(1);
  expect(alertTitles()).toEqual(["Put 3 files on their lines"]);
  expect(alerts()[0]?.[1]).toMatch(/^Banner for the front gate.pdf → 01 Banner\n/);
  expect(business.calls("artworkFiles:remove")).toHaveLength(3);
  expect(onLines()).toEqual([...before, "by hand.pdf"]);
});

test("what couldn't be taken off is told, and stays", async () => {
  await open(ITEMS);
  user.answers = ["Undo"];
  const before = onLines();
  business.faults.set({ fail: 503, paths: ["artworkFiles:remove"], times: 1 });
  await tap(PLACE);
  await settle(5_000);
  expect(alertTitles()).toEqual(["Put 3 files on their lines", "Couldn't take them all off"]);
  expect(onLines()).toHaveLength(before.length + 1);
});

test.each([
  ["well", undefined, ["Done", "brightwater-logo.ai added as a newer version."]],
  ["without an answer", "drop after saving", UNHEARD],
  ["into nothing, while a colleague says that it is no artwork", "drop before saving", UNHEARD],
] as const)("a file is used from its line, which goes %s", async (_how, fail, told) => {
  await open("/jobs/line?id=line-1042-1&tab=artwork");
  const job = { projectId: "job-1042" };
  const colleague = askAs("owner", business.server);
  const { suggestions = [] } = await colleague.read("artwork:suggestions", job);
  if (fail === "drop before saving")
    for (const { key } of suggestions) await colleague.save("artwork:dismissSuggestion", { ...job, key });
  business.faults.set({ fail, paths: ["artwork:useSuggestions"], times: 1 });
  await tap("Use as v2", 2);
  await settle(5_000);
  expect(alerts()).toEqual([told]);
  expect(business.calls("artwork:useSuggestions")).toHaveLength(1);
  expect(screen.queryByText("Artwork that came in")).toBeNull();
});

test("artwork that comes in late and pushes the lines on takes no tap that was meant for them", async () => {
  business.faults.set({ delay: 1000, paths: ["artwork:suggestions"] });
  await open(ITEMS);
  expect(screen.queryByTestId("resting")).toBeNull();
  while (!screen.queryByText(/^Artwork that came in/)) await settle(20);
  expect(screen.getByTestId("resting")).toBeTruthy();
  await settle(100);
  expect(screen.queryByTestId("resting")).toBeNull();
});

test("a WeTransfer tells its sender only once the user knows, and a link opens only web pages", async () => {
  await open(ITEMS);
  const key = "incoming-wetransfer";
  await tap(/^Wayfinding sign, toilets.pdf · WeTransfer/);
  await tap("Download and attach to job");
  expect(alertTitles()).toEqual(["Download this WeTransfer?"]);
  expect(business.calls("artwork:downloadLink")).toEqual([]);

  await tap(/^Wayfinding sign, toilets.pdf · WeTransfer/);
  await tap("Open in WeTransfer");
  expect(Linking.openURL).toHaveBeenCalledWith("https://wetransfer.example/share/fete");
  business.colleague(({ patch }) => patch(incoming, key, { url: "tel:1900123456" }));
  await refreshReads();
  await settle();
  await tap(/^Wayfinding sign, toilets.pdf · WeTransfer/);
  expect(screen.queryByLabelText("Open in WeTransfer")).toBeNull();

  user.answers = ["Download and attach to job"];
  await tap("Download and attach to job");
  await settle(3_000);
  expect(alertTitles().at(-1)).toBe("Attached to the job");
});
