/*
 * Builds the sample photos as plain rows, with nothing kept between calls: two halls of one job,
 * what the workshop sent for another, three pictures for each earlier job, and one for each of
 * three products. The short lists at the top hold only what differs, and the maps add ids, roles
 * and times. Adding `index` to a time keeps the photos of one group apart and in the order of
 * their list.
 */
import type { Business } from "../../engine/business";
import { EARLIER_JOBS } from "../entities/sample/earlier-jobs";
import type { KeptFile } from "./rows";

/**
 * The order matters: the first is the site photo of 08:10, and the two after it are completed
 * photos from 15:30 on.
 */
const SEEN = ["Before, from the escalator", "Done, from the front", "Done, the edge by the door"];

/**
 * A picture hangs on its product, so the first value is both `entityId` and the end of the `_id`.
 * They date from 60, 61 and 62 days back.
 */
const OF_PRODUCTS = [
  ["product-a-frame", "A-frame in the rain.jpg", "Black A-frame on a wet footpath"],
  ["product-fascia", "Fascia, night.png", "Fascia with a neon wall behind the glass"],
  ["product-banner", "Banner between two trees.jpg", undefined],
] as const;

/** Taken where the phone knew the room, and where it only guessed. */
const IN_HALLS = [
  ["photo-stage", "Hall A, from the stage.jpg"],
  ["photo-glass", "Glass doors of hall B, which open to the outside and have a bar across at 90 cm.jpg"],
] as const;

/** What the workshop has sent once they were done. */
const OF_COOL_ROOM = ["All eight", "The door sign", "Close up", "Packed", "Minh with the box"];

/** Photos that gather over the years, and pictures of products. */
export const samplePhotos = ({ at }: Business): KeptFile[] => [
  ...IN_HALLS.map(
    ([_id, name], index): KeptFile => ({
      _id,
      name,
      entityId: "job-1043",
      role: "site_photo",
      createdAt: at(-5, "10:20") + index,
      hasBytes: true,
    }),
  ),
  ...OF_COOL_ROOM.map(
    (part, index): KeptFile => ({
      _id: `photo-cool-room-${index + 1}`,
      name: `${part}.jpg`,
      mimeType: "image/jpeg",
      entityId: "job-1058",
      role: "completed_photo",
      createdAt: at(-1, "15:10") + index,
      hasBytes: true,
    }),
  ),
  ...EARLIER_JOBS.flatMap(({ id: entityId, install = 0 }) =>
    SEEN.map(
      (name, index): KeptFile => ({
        _id: `photo-${entityId}-${index + 1}`,
        entityId,
        name: `${name}.jpg`,
        mimeType: "image/jpeg",
        role: index ? "completed_photo" : "site_photo",
        createdAt: at(install, index ? "15:30" : "08:10") + index,
        hasBytes: true,
      }),
    ),
  ),
  ...OF_PRODUCTS.map(
    ([entityId, name, description], index): KeptFile => ({
      _id: `picture-${entityId}`,
      entityId,
      name,
      description,
      role: "product_picture",
      createdAt: at(-60 - index, "12:00"),
      hasBytes: true,
    }),
  ),
];
