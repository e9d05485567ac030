/*
 * Checks which scans the venue, zone and quick lists show, in what order and with which counts,
 * when some are on the phone and some on the server. ScanList is rendered by itself inside the
 * app's wrapper, while the quick list and the scanner are opened by their path.
 */
import { act, render } from "@testing-library/react-native";
import { screen } from "expo-router/testing-library";
import type { ScanPlace } from "@/records/venue-scans";
import { inTheApp } from "@/testing/in-the-app";
import { phoneFiles } from "@/testing/phone/file-system";
import { open, settle, tap } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { forgetKept, keepPhoto, newLocalScan } from "../kept-scans/kept-scans";
import { ScanList } from "./scan-list";

const business = sampleBusiness();

// Empties the phone's files, so that a scan kept by one test isn't counted by the next.
afterEach(() => phoneFiles.clear());

async function openList(place: ScanPlace) {
  render(<ScanList {...place} />, inTheApp);
  await settle();
}

const HALL_A = { venueId: "venue-wharfside", venueName: "Wharfside", zoneId: "zone-hall-a", zoneName: "Hall A" };

test("a venue shows the scans of all its zones, those on this phone first", async () => {
  await business.signIn("installer");
  // 2,097,152 bytes are 2 × 1,048,576, which the row shows as "2 MB".
  keepPhoto(newLocalScan(HALL_A), { id: "1", bytes: 2_097_152 });
  // Has no venue, so it must not turn up in the venue's list below.
  newLocalScan({});
  await openList({ venueId: "venue-wharfside" });
  expect(screen.getByText("Scans (3)")).toBeVisible();
  // Four rows under a title that says 3: the first is on this phone, and the title counts those of
  // the server.
  expect(screen.getAllByRole("button").map(({ props }) => props.accessibilityLabel)).toEqual([
    "Hall A, 2 MB waiting to send, 1 photos",
    expect.stringMatching(/^Level 2 foyer.*, .* · Dan .*, Still arriving · 1 min 36 s · 310 m² · 1 photos$/),
    expect.stringMatching(/^Hall A, bump-in, Hall A · .*, 3 min 07 s · 1240 m² · 5 photos · Lined up$/),
    expect.stringMatching(/^Scan, /),
  ]);
});

test("a zone without scans says how they are made, but only once that is known", async () => {
  await business.signIn("installer");
  business.faults.set({ fail: 503 });
  await openList({ ...HALL_A, zoneId: "zone-hall-b" });
  await settle(10_000);
  // The read has failed, so the count is unknown and not 0. The row may come only after "Try
  // again" has brought an empty list.
  expect(screen.queryByText("Scanning is on iPhone for now")).toBeNull();
  business.faults.set();
  await tap("Try again");
  expect(screen.getByText("Scanning is on iPhone for now")).toBeVisible();
  expect(screen.getByText("Walk the room with the phone to keep a video, the 3D and photos of it.")).toBeVisible();
});

test("quick scans wait for a venue, on this phone and on the server", async () => {
  await business.signIn("office");
  const { localId } = newLocalScan({});
  // Has a venue and so stays out of the count: the 3 are one kept scan and two from the server.
  newLocalScan(HALL_A);
  await open("/scans/quick");
  expect(screen.getByText("Waiting for a venue (3)")).toBeVisible();
  // Two of the three rows go by their day. The third has a name of its own.
  expect(screen.getAllByLabelText(/^Quick scan, /)).toHaveLength(2);
  // Forgetting a scan happens outside any tap, so act lets React take in the change before the
  // screen is read.
  act(() => forgetKept(localId));
  await settle();
  expect(screen.getByText("Waiting for a venue (2)")).toBeVisible();
});

test("whom a link leads to the scanner on a phone without one is told so", async () => {
  await business.signIn("office");
  await open("/scans/scan");
  expect(screen.getByText("Scanning is on iPhone for now.")).toBeVisible();
  expect(screen.getByLabelText("Start scanning")).toBeDisabled();
});
