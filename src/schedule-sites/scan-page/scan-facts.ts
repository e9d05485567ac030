/*
 * Puts the facts of a scan into words for its page, whether it is on the phone or on the server.
 * These are plain functions without state. Pieces that are missing are handed to joined as false
 * or undefined and drop out of the line.
 */
import type { Instant } from "@/records/time";
import type { ScanPart, ScanPhoto, ScanPlace, VenueScan } from "@/records/venue-scans";
import { day, fileSize } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { bytesLeft, type KeptScan } from "../kept-scans/kept-scans";
import { lengthLabel } from "../kept-scans/scan-words";
import type { ScanSending } from "../kept-scans/send-scans";

/**
 * The satisfies check ties the keys to the known parts, while the map itself takes any string. So
 * partWords can look up a part it has no words for and shows it under its own name.
 */
const WAITING_WORDS = new Map<string, string>([
  ["video", "the video"],
  ["mesh", "the 3D"],
  ["room", "the room's walls"],
  ["roomModel", "the room model"],
  ["path", "the camera's path"],
] satisfies [ScanPart, string][]);

/** "the 3D, the video". */
export const partWords = (parts: string[]): string => parts.map((part) => WAITING_WORDS.get(part) ?? part).join(", ");

/**
 * Zone before venue, as in "Hall A, Wharfside". With neither, it says that no place is picked.
 */
export const placeWords = ({ zoneName, venueName }: ScanPlace): string =>
  joined([zoneName, venueName], ", ") || "Not picked yet";

/**
 * An area of 0 gives empty text, the same as an unknown one.
 */
export const floorWords = ({ area }: { area?: number }): string => (area ? `${inDigits(area)} m²` : "");

export const madeWords = ({ at, by }: VenueScan, now: Instant): string => joined([day(at, now), by]);

/** What the server has of a scan: "video, 3D, 5 photos, 310 MB". */
export const keptWords = ({ has = [], photos, bytes }: VenueScan): string =>
  joined(
    [
      has.includes("video") && "video",
      has.includes("mesh") && "3D",
      has.includes("room") && "walls and furniture",
      photos !== undefined && `${photos} photos`,
      bytes !== undefined && fileSize(bytes),
    ],
    ", ",
  );

/** The line under a photo; one that the venue has a camera of bears the camera's name. */
export function photoWords({ camera, note, t }: ScanPhoto): string {
  // The camera's name wins over the note, and the note over the time.
  if (camera) return `Camera: ${camera}`;
  // Compares with undefined because 0 is a real time, the very start. The label for it is empty,
  // hence the "0 s".
  return note || (t === undefined ? "" : `At ${lengthLabel(t) || "0 s"}`);
}

/** How far a scan is on its way from this phone to the server. */
export function sendingWords(scan: KeptScan, sending?: ScanSending) {
  // While sending, the live count is used, held at the total so the bar can't pass 100%. Otherwise
  // it is what the finished parts add up to. With 2 MB of 4 MB sent that gives 50. A scan without
  // files has a total of 0, which is returned as it is, since 0 / 0 would give NaN.
  const { left, total } = bytesLeft(scan);
  const sent = sending?.sending ? Math.min(sending.sent, total) : total - left;
  return {
    percent: total && Math.round((sent / total) * 100),
    headline: sending?.sending
      ? `${fileSize(sent)} of ${fileSize(total)}`
      : left
        ? `${fileSize(left)} still to send`
        : "All sent",
    note: sending?.sending
      ? "Keep Zovri open on Wi-Fi if you can. It carries on if you put the phone away."
      : sending?.problem || scan.problem || "It goes up by itself when there's signal.",
  };
}
