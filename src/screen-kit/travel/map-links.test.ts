import { destinationOf, directionsUrl, mapsUrl, panoramaUrl, signKindLabel, spotSize } from "./map-links";

const address = "12 King St & Co, Sydney";

it("goes to the point where there is one, else to the address", () => {
  expect(directionsUrl({ lat: -33.86, lng: 151.2, address })).toMatch(
    /\/maps\/dir\/\?api=1&destination=-33.86%2C151.2$/,
  );
  expect(directionsUrl({ lat: -33.86, address })).toMatch(/destination=12%20King%20St%20%26%20Co%2C%20Sydney$/);
  expect(destinationOf({ lat: 0, lng: 0, address })).toBe("0,0");
});

it("looks a place up by its name when that is all there is", () => {
  expect(mapsUrl({ name: "Café Nero" })).toMatch(/\/maps\/search\/\?api=1&query=Caf%C3%A9%20Nero$/);
  expect(mapsUrl({ name: "Café Nero", address: "Pier 1" })).toMatch(/query=Pier%201$/);
});

it("opens the street where its picture was taken", () => {
  expect(panoramaUrl({ lat: -33.86, lng: 151.2, heading: 90 })).toMatch(
    /\/maps\/@\?api=1&map_action=pano&viewpoint=-33.86,151.2&heading=90$/,
  );
});

it.each([
  [{ kind: "wrap", around: "square", width_mm: 100, height_mm: 2400 }, "Square pole, 100 × 100 mm, 2400 mm up"],
  [{ kind: "wrap", width_mm: 90, height_mm: 2400 }, "Round pole, 90 mm across, 2400 mm up"],
  [{ kind: "floor", width_mm: 600, height_mm: 1800 }, "600 × 600 mm of floor"],
  [{ width_mm: 2000, height_mm: 900, depth_mm: 40 }, "2000 × 900 mm"],
])("sizes the spot %j", (spot, words) => expect(spotSize(spot)).toBe(words));

it("calls an unknown kind of spot a flat print", () => {
  expect(["neon", "billboard", undefined].map(signKindLabel)).toEqual(["Neon / LED", "Flat print", "Flat print"]);
});
