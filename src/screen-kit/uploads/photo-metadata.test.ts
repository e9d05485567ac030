import { captureFromTags } from "./photo-metadata";

it.each([
  ["nothing at all", undefined, {}],
  [
    "texts of fractions, south and east",
    { GPSLatitude: "33/1,51/1,3000/100", GPSLatitudeRef: "S", GPSLongitude: "151/1, 12/1, 0/1", GPSLongitudeRef: "E" },
    { lat: -33.858333, lng: 151.2 },
  ],
  [
    "numbers in groups, with the lens and the direction north",
    {
      "{GPS}": { Latitude: 33.5, LatitudeRef: "S", Longitude: -70.25, LongitudeRef: "W", ImgDirection: 0 },
      "{Exif}": { FocalLenIn35mmFilm: 26 },
    },
    { focal35: 26, lat: -33.5, lng: -70.25, heading: 0 },
  ],
  [
    "plain numbers as texts",
    { GPSLatitude: " 33.5", GPSLongitude: "151 30", FocalLengthIn35mmFilm: "26", GPSImgDirection: "12.5" },
    { focal35: 26, lat: 33.5, lng: 151.5, heading: 12.5 },
  ],
  [
    "a place that Android has blanked",
    { GPSLatitude: 0, GPSLongitude: 0, GPSImgDirection: 0, FocalLengthIn35mmFilm: 26 },
    { focal35: 26 },
  ],
  ["half a position and an unknown lens", { GPSLatitude: 12, FocalLenIn35mmFilm: 0 }, {}],
  ["empty texts", { GPSLatitude: "", GPSLongitude: "" }, {}],
])("reads %s", (_what, tags, capture) => {
  const { lat, lng, ...others } = captureFromTags(tags);
  const rounded = lat === undefined || lng === undefined ? {} : { lat: Number(lat.toFixed(6)), lng };
  expect({ ...others, ...rounded }).toEqual(capture);
});
