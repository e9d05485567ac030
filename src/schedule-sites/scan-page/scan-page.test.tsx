/*
 * Opens scan pages as an installer or an office user against a sample server, and checks what the
 * pages show, what they ask the server and what gets stored. The tests share one `business`: its
 * tables are read straight through `stored`, and its recorded calls show which requests were made.
 * Scans that are still on the phone are set up with `newLocalScan` and `saveKept`, and the phone's
 * files are cleared after each test.
 */
import { act, screen } from "expo-router/testing-library";
import { Linking } from "react-native";
import { queryCache } from "@/app-frame/reading/query-cache";
import { readKey } from "@/app-frame/reading/use-rpc";
import type { VenueScan } from "@/records/venue-scans";
import { phoneFiles } from "@/testing/phone/file-system";
import { alerts, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { venueScans } from "../../../sample-server/areas/venue-scans/tables";
import { forgetKept, newLocalScan, readKept, saveKept } from "../kept-scans/kept-scans";

const business = sampleBusiness();
/**
 * Reads the server's own row, so an assertion on it shows what was saved and not what the screen
 * believes. It gives undefined once the scan is removed.
 */
const stored = (id: string) => business.server.store.find(venueScans, id);

afterEach(() => phoneFiles.clear());

test("a scan that is still arriving is asked for until all of it is there", async () => {
  await business.signIn("installer");
  await open("/scans/scan-foyer");
  expect(screen.getByText(/^Waiting for the 3D, the video\. /)).toBeVisible();
  await settle(20_000);
  expect(screen.getByText(/^Waiting for the video\. /)).toBeVisible();
  await settle(20_000);
  expect(screen.queryByText("Still arriving")).toBeNull();
  // Counted only after everything has arrived. At one read every 5 s, another 20 s would add about
  // four calls if the page were still asking.
  const asked = business.calls("venueScans:get").length;
  await settle(20_000);
  expect(business.calls("venueScans:get")).toHaveLength(asked);
});

test("the office puts a quick scan in a zone, opens its video and removes it", async () => {
  await business.signIn("office");
  await open("/scans/scan-quick");
  await tap("Where, Not picked yet");
  await type("Find the venue, or a zone at one", "ellery");
  await tap(/^The Ellery Hotel/);
  // The row is saved but the reply is lost, so the update fails on the phone. `putScan` then
  // compares the server's venue and zone name with what was picked, and the page must show the new
  // place as if nothing had failed.
  business.faults.set({ fail: "drop after saving", paths: ["venueScans:update"], times: 1 });
  await tap("Grand Ballroom");
  await settle(5_000);
  expect(stored("scan-quick")).toMatchObject({ venueId: "venue-ellery", zoneId: "zone-ballroom" });
  expect(screen.getByLabelText("Where, Grand Ballroom, The Ellery Hotel")).toBeVisible();

  await tap("Watch the video");
  expect(Linking.openURL).toHaveBeenCalledWith(expect.stringMatching(/^https?:.*\/video$/));
  user.answers = ["Remove"];
  await tap("Remove this scan");
  expect(alerts()).toEqual([["Remove this scan?", expect.stringContaining("the 2 photos go from The Ellery Hotel.")]]);
  expect(stored("scan-quick")).toBeUndefined();
});

test("only web pages open from a scan", async () => {
  await business.signIn("installer");
  await open("/scans/scan-hall-a");
  const url = "tel:1900";
  // The default turns a missing cache entry into null, which is handed back as it is. A loaded
  // scan keeps its other fields and gets addresses that aren't web pages.
  const change = (scan: VenueScan | null = null) =>
    scan && { ...scan, urls: { video: url, roomModel: url }, photoList: [{ id: "1", note: "Doors", url }] };
  queryCache.setQueryData(readKey("venueScans:get", { scanId: "scan-hall-a" }), change);
  await settle();
  expect(screen.queryByText("Watch the video")).toBeNull();
  expect(screen.queryByText("See the room in AR")).toBeNull();
  await tap("Doors");
  expect(Linking.openURL).not.toHaveBeenCalledWith(url);
});

test("a scan on this phone shows the server's copy once it has gone up, and is placed here until then", async () => {
  await business.signIn("installer");
  const { localId } = newLocalScan({ venueId: "venue-ellery", zoneId: "zone-ballroom", zoneName: "Grand Ballroom" });
  await open(`/scans/${localId}`);
  await tap("Where, Grand Ballroom");
  await tap(/^Wharfside/);
  await tap("The whole venue");
  expect(readKept(localId)).toMatchObject({ venueId: "venue-wharfside", venueName: "Wharfside Convention Centre" });
  // The old zone must go along with the old venue, or the scan would be at Wharfside with a zone
  // of the Ellery.
  expect(readKept(localId)?.zoneId).toBeUndefined();
  expect(business.calls("venueScans:update")).toEqual([]);

  const kept = readKept(localId);
  // Having a `scanId` isn't enough to switch the page over: while the kept copy exists it is
  // what's shown, and the server isn't asked.
  act(() => void (kept && saveKept({ ...kept, scanId: "scan-hall-a" })));
  expect(screen.queryByRole("button", { name: /^Where/ })).toBeNull();
  expect(business.calls("venueScans:get")).toEqual([]);
  act(() => forgetKept(localId));
  await settle();
  expect(screen.getByText("Hall A, bump-in")).toBeVisible();
});

test("a scan is thrown away only when the user says so", async () => {
  await business.signIn("installer");
  const { localId } = newLocalScan({});
  const app = await open(`/scans/${localId}`);
  // No answer is prepared for this first tap, so the scan has to survive it.
  await tap("Throw this scan away");
  expect(readKept(localId)).not.toBeNull();
  user.answers = ["Throw away"];
  await tap("Throw this scan away");
  expect(readKept(localId)).toBeNull();
  expect(app.getPathname()).toBe("/");
});
