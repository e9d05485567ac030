/*
 * Makes the sample scans, chosen so that the answers meet their different cases: complete, still
 * uploading, without a name or maker, and without a zone or venue. Most times are laid out
 * relative to the business's days through past, while arrivals run on the real clock. The part
 * sizes are shared constants that several scans build on.
 */
import type { Business } from "../../engine/business";
import type { StoredScan } from "./rows";

const MB = 1024 * 1024;

/**
 * None of these has an arrivesAt, so partsOf counts them as here from the start.
 */
const ROOM = { room: { bytes: 40_000 }, roomModel: { bytes: 3 * MB }, path: { bytes: 900_000 } };
/**
 * Two scans hold this very object as their parts, so writing into it in place for one would change
 * the other.
 */
const WHOLE = { ...ROOM, mesh: { bytes: 64 * MB }, video: { bytes: 310 * MB } };

/** One of each kind; what is still on its way arrives within two minutes of the first look at the scans. */
export function sampleScans({ past }: Business): StoredScan[] {
  // Counted from the moment sampleScans runs. The foyer scan therefore reads as "uploading" until
  // its video is due after 100 seconds, though its mesh is here after 40.
  const soon = (seconds: number) => Date.now() + seconds * 1000;
  return [
    {
      _id: "scan-hall-a",
      name: "Hall A, bump-in",
      venueId: "venue-wharfside",
      zoneId: "zone-hall-a",
      at: past(-12, "06:40"),
      userId: "installer",
      seconds: 187,
      area: 1240,
      lined: true,
      parts: WHOLE,
      photos: [
        { id: "1", camera: "Main doors", t: 0 },
        { id: "2", camera: "From the stage", t: 41 },
        { id: "3", note: "Where the banner ropes are tied off, left of the roller door", t: 78 },
        { id: "4", t: 119.7 },
        { id: "5" },
      ],
    },
    {
      _id: "scan-foyer",
      name: "Level 2 foyer, escalators and registration desk",
      venueId: "venue-wharfside",
      zoneId: "zone-foyer",
      at: past(0, "07:10"),
      userId: "installer",
      seconds: 96,
      area: 310,
      parts: {
        ...ROOM,
        mesh: { bytes: 22 * MB, arrivesAt: soon(40) },
        video: { bytes: 1.2 * 1024 * MB, arrivesAt: soon(100) },
      },
      photos: [{ id: "1", note: "Registration desk", t: 12 }],
    },
    {
      _id: "scan-wharfside",
      venueId: "venue-wharfside",
      at: past(-60, "15:05"),
      parts: { video: { bytes: 48 * MB } },
      photos: [],
    },
    {
      _id: "scan-ballroom",
      name: "Scan",
      venueId: "venue-ellery",
      zoneId: "zone-ballroom",
      at: past(-3, "22:15"),
      userId: "owner",
      seconds: 59.6,
      area: 420,
      parts: { ...ROOM, mesh: { bytes: 31 * MB } },
      photos: [{ id: "1", t: 4 }],
    },
    {
      _id: "scan-quick",
      name: "Scan",
      at: past(-1, "16:20"),
      userId: "installer",
      seconds: 42,
      area: 36,
      parts: WHOLE,
      photos: [
        { id: "1", note: "Over the counter", t: 8 },
        { id: "2", t: 30 },
      ],
    },
    {
      _id: "scan-quick-cafe",
      name: "The café that rang about a neon sign for the back wall",
      at: past(-5, "11:00"),
      seconds: 75,
      parts: { video: { bytes: 90 * MB } },
      photos: [{ id: "1" }],
    },
  ];
}
