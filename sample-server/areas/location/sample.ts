/*
 * Makes the rows that the location tables start with: who shares, where they were and when they
 * last had the app open. Times are reckoned from the clock of the business, so the sample looks
 * recent on whatever day it starts.
 */
import type { LocationPoint } from "../../../src/records/location";
import type { Business } from "../../engine/business";
import type { AppUse, KeptPoint, Sharing } from "./rows";
import { lastAtWork } from "./work-hours";

/**
 * The last row has no deviceId and so counts as not sharing, but its stoppedAt still shows in the
 * crew list.
 */
export const sampleSharings = ({ at }: Business): Sharing[] => [
  { _id: "installer", staffId: "installer", deviceId: "phone-of-dan", device: "Dan's phone", always: false },
  { _id: "hamish", staffId: "hamish", deviceId: "phone-of-hamish", device: "Galaxy A55", always: true },
  { _id: "tevita", staffId: "tevita", deviceId: "phone-of-tevita", always: false },
  { _id: "lachlan", staffId: "lachlan", always: false, stoppedAt: at(-1, "16:40") },
];

const WHARFSIDE = { lat: -33.8698, lng: 151.1936 };
const ELLERY = { lat: -33.8657, lng: 151.2119 };

/** Where each of them was, so many minutes ago, or before work ended. */
const WAYS: Record<string, (Omit<LocationPoint, "at"> & { before: number })[]> = {
  installer: [
    { before: 200, ...WHARFSIDE },
    { before: 130, ...WHARFSIDE },
    { before: 115, lat: -33.8745, lng: 151.2012, speed: 12 },
    { before: 70, ...ELLERY },
    { before: 4, lat: -33.8851, lng: 151.1987, speed: 14 },
  ],
  hamish: [{ before: 12, ...WHARFSIDE, accuracy: 20 }],
  tevita: [{ before: 95, lat: -33.9107, lng: 151.1552 }],
};

/**
 * Counts back from the last moment of work, not from now. On a Saturday that is Friday 17:00, so
 * the installer's 200 minutes give 13:40 and the 4 minutes give 16:56; on a Wednesday at 14:00
 * they give 10:40 and 13:56.
 */
export const whereTheyWere = ({ ago }: Business): KeptPoint[] =>
  Object.entries(WAYS).flatMap(([staffId, way]) =>
    way.map(({ before, ...point }, index) => ({
      ...point,
      _id: `point-${staffId}-${index + 1}`,
      staffId,
      at: lastAtWork(ago(0)) - before * 60_000,
    })),
  );

/**
 * Whoever has no row here comes out of crewPerson as not signed in.
 */
export const lastUses = ({ ago, at }: Business): AppUse[] => [
  { _id: "owner", at: ago(1) },
  { _id: "office", at: ago(25) },
  { _id: "printer", at: ago(3) },
  { _id: "installer", at: ago(40) },
  { _id: "hamish", at: ago(2) },
  { _id: "tevita", at: ago(100) },
  { _id: "lachlan", at: at(-1, "16:41") },
  { _id: "lachlan-davies", at: at(-9, "11:00") },
];
