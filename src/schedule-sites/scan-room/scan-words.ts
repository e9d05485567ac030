import type { ScanProgress } from "@/platform/room-scanner-types";
import type { ScanPlace } from "@/records/venue-scans";
import { fileSize, runningTime } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { lengthLabel } from "../kept-scans/scan-words";

/** What is scanned: "Hall A, Wharfside". */
export const placeWords = ({ venueId, venueName, zoneName }: ScanPlace): string =>
  venueId ? joined([zoneName, venueName], ", ") || "this venue" : "the room";

/** The time scanned so far, as on a clock. */
export const clockWords = ({ paused, seconds }: ScanProgress): string => (paused ? "Paused" : runningTime(seconds));

const HOW_TO_BEGIN = "Walk slowly round the room, pointing at the walls, floor and ceiling";

/** What whoever holds the phone should know now. */
export function bannerOf(progress?: ScanProgress, problem?: string) {
  const words = problem || progress?.hint || (progress && progress.seconds < 6 && HOW_TO_BEGIN);
  const isTrouble = !!problem || (!!progress && progress.tracking !== "normal");
  return words ? { words, isTrouble } : undefined;
}

/** How far the scan is, each value over its small label. */
export function figuresOf(progress?: ScanProgress): { label: string; value: string }[] {
  return [
    { label: "Floor", value: progress ? `${floorArea(progress)} m²` : "–" },
    covered(progress),
    { label: "Photos", value: String(progress?.photos ?? 0) },
    { label: "Size", value: progress ? fileSize(progress.bytes) : "–" },
  ];
}

const floorArea = ({ area }: ScanProgress) => area.toFixed(area < 10 ? 1 : 0);

function covered(progress?: ScanProgress) {
  if (!progress?.roomPlan) return { label: "Surface", value: progress ? `${Math.round(progress.surface)} m²` : "–" };
  const openings = progress.doors + progress.windows;
  return { label: openings ? `${openings} doors, windows` : "Walls", value: String(progress.walls) };
}

/** What is being saved in the end. */
export function savingWords(progress?: ScanProgress): string {
  if (!progress) return "A few seconds";
  const { seconds, photos } = progress;
  return `${lengthLabel(seconds)} of video, the 3D and ${counted(photos, "photo")}`;
}
