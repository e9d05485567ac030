import { isNumber } from "@/records/attributes";
import type { PhotoCapture } from "@/records/uploads";

type Tags = Record<string, unknown>;

const isTags = (value: unknown): value is Tags => typeof value === "object" && value !== null;

/** Where a photo was taken, as far as the camera noted it in the picture's EXIF. Phones put the tags in different places. */
export function captureFromTags(tags: Tags = {}): Omit<PhotoCapture, "from"> {
  const gps = isTags(tags["{GPS}"]) ? tags["{GPS}"] : {};
  const exif = isTags(tags["{Exif}"]) ? tags["{Exif}"] : {};
  const lat = degrees(gps.Latitude ?? tags.GPSLatitude);
  const lng = degrees(gps.Longitude ?? tags.GPSLongitude);
  const focal35 = toNumber(tags.FocalLenIn35mmFilm ?? tags.FocalLengthIn35mmFilm ?? exif.FocalLenIn35mmFilm);
  const heading = toNumber(gps.ImgDirection ?? tags.GPSImgDirection);
  // Android's picker sets the place's tags to zero instead of leaving them out.
  if (lat === 0 && lng === 0) return { ...(focal35 && { focal35 }) };
  return {
    ...(focal35 && { focal35 }),
    ...(lat !== undefined &&
      lng !== undefined && {
        lat: signed(lat, gps.LatitudeRef ?? tags.GPSLatitudeRef, "S"),
        lng: signed(lng, gps.LongitudeRef ?? tags.GPSLongitudeRef, "W"),
      }),
    ...(heading !== undefined && { heading }),
  };
}

/** South and west count as negative, however the camera wrote them. */
const signed = (value: number, reference: unknown, negative: string) =>
  String(reference ?? "").startsWith(negative) ? -Math.abs(value) : value;

/** A number, also as a text, or the text of a fraction: "33/1". */
function toNumber(value: unknown): number | undefined {
  const fraction = typeof value === "string" ? /^\s*(-?[\d.]+)\s*(?:\/\s*(-?[\d.]+)?\s*)?$/.exec(value) : null;
  const number = fraction ? Number(fraction[1]) / (Number(fraction[2]) || 1) : value;
  return isNumber(number) ? number : undefined;
}

/** Degrees as a number, or as a text of degrees, minutes and seconds. */
function degrees(value: unknown): number | undefined {
  if (typeof value !== "string" || !/\d/.test(value)) return toNumber(value);
  const [whole = 0, minutes = 0, seconds = 0] = value
    .trim()
    .split(/[\s,]+/)
    .map((part) => toNumber(part) ?? 0);
  return whole + minutes / 60 + seconds / 3600;
}
