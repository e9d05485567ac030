/*
 * Turns a scan into the title, subtitle and small print of its row, without drawing anything. A
 * scan on the phone tells how its sending goes, one on the server when and by whom it was made.
 * The kind of list decides what is left out because the list already says it.
 */
import type { Instant } from "@/records/time";
import type { VenueScanEntry } from "@/records/venue-scans";
import { day, fileSize } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { bytesLeft, type KeptScan } from "../kept-scans/kept-scans";
import { lengthLabel } from "../kept-scans/scan-words";
import type { ScanSending } from "../kept-scans/send-scans";

/** Whose scans a list shows: a venue's with those of its zones, one zone's, or the quick ones without a place. */
export type ListKind = "venue" | "zone" | "quick";

interface RowWords {
  title: string;
  subtitle: string;
  meta: string;
}

const quickName = (at: Instant | undefined, now: Instant) => `Quick scan, ${day(at, now)}`;

/** A scan that is still on this phone. */
export function keptScanWords(
  scan: KeptScan,
  sending: ScanSending | undefined,
  kind: ListKind,
  now: Instant,
): RowWords {
  // Sending counts down from its own total, with 0 as the floor should more be counted as sent
  // than expected. When it isn't under way, a problem is shown before the amount that waits.
  const { name, zoneName, venueName, createdAt, seconds, photos } = scan;
  const isQuick = kind === "quick";
  return {
    title: isQuick ? name || quickName(createdAt, now) : zoneName || venueName || "Scan",
    subtitle: sending?.sending
      ? `Sending: ${fileSize(Math.max(0, sending.total - sending.sent))} left`
      : sending?.problem || `${fileSize(bytesLeft(scan).left)} waiting to send`,
    meta: joined([lengthLabel(seconds), `${photos.length} photos`]),
  };
}

/** A scan that the server has. */
export function serverScanWords(scan: VenueScanEntry, kind: ListKind, now: Instant): RowWords {
  // A missing name becomes "Scan", and in the quick list that word counts as no name, so the day
  // stands in for it. The zone is named in a venue's list alone, and not when the scan is called
  // the same. An area of 0 is left out, but 0 photos are shown.
  const { name = "Scan", zoneName, at, by, status, seconds, area, photos, lined } = scan;
  const isQuick = kind === "quick";
  return {
    title: isQuick && name === "Scan" ? quickName(at, now) : name,
    subtitle: joined([kind === "venue" && zoneName !== name && zoneName, day(at, now), by]),
    meta: joined([
      status === "uploading" && "Still arriving",
      lengthLabel(seconds),
      !!area && `${inDigits(area)} m²`,
      photos !== undefined && `${photos} photos`,
      !isQuick && lined && "Lined up",
    ]),
  };
}
