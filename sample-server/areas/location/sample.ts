import type { LocationPoint } from "../../../src/records/location";
import type { Business } from "../../engine/business";
import type { AppUse, KeptPoint, Sharing } from "./rows";

const MINUTE = 60_000;

export const sampleSharings = ({ at }: Business): Sharing[] => [
  { _id: "installer", staffId: "installer", deviceId: "phone-of-dan", device: "Dan's phone", always: false },
  { _id: "hamish", staffId: "hamish", deviceId: "phone-of-hamish", device: "Galaxy A55", always: true },
  { _id: "tevita", staffId: "tevita", deviceId: "phone-of-tevita", always: false },
  { _id: "lachlan", staffId: "lachlan", always: false, stoppedAt: at(-1, "16:40") },
];

const WHARFSIDE = { lat: -33.8698, lng: 151.1936 };
const ELLERY = { lat: -33.8657, lng: 151.2119 };

/** Where each of them was, so many minutes ago. */
const WAYS: Record<string, (Omit<LocationPoint, "at"> & { ago: number })[]> = {
  installer: [
    { ago: 200, ...WHARFSIDE },
    { ago: 130, ...WHARFSIDE },
    { ago: 115, lat: -33.8745, lng: 151.2012, speed: 12 },
    { ago: 70, ...ELLERY },
    { ago: 4, lat: -33.8851, lng: 151.1987, speed: 14 },
  ],
  hamish: [{ ago: 12, ...WHARFSIDE, accuracy: 20 }],
  tevita: [{ ago: 95, lat: -33.9107, lng: 151.1552 }],
};

export const whereTheyWere = (): KeptPoint[] =>
  Object.entries(WAYS).flatMap(([staffId, way]) =>
    way.map(({ ago, ...point }, index) => ({
      ...point,
      _id: `point-${staffId}-${index + 1}`,
      staffId,
      at: Date.now() - ago * MINUTE,
    })),
  );

export const lastUses = ({ at }: Business): AppUse[] => [
  { _id: "owner", at: Date.now() - MINUTE },
  { _id: "office", at: Date.now() - 25 * MINUTE },
  { _id: "printer", at: Date.now() - 3 * MINUTE },
  { _id: "installer", at: Date.now() - 40 * MINUTE },
  { _id: "hamish", at: Date.now() - 2 * MINUTE },
  { _id: "tevita", at: Date.now() - 100 * MINUTE },
  { _id: "lachlan", at: at(-1, "16:41") },
  { _id: "lachlan-davies", at: at(-9, "11:00") },
];
