import { drawnPlace, type Point } from "./drawn-place";

const square: Point[] = [
  [0, 0],
  [14, 0],
  [14, 14],
  [0, 14],
];
const camera = { x: 7, y: 0, yaw: 0, fov: 60 };

const round = (points: readonly Point[]) => points.map((point) => point.map(Math.round));

test("a room is drawn with its far end up, and the camera looks the way it did", () => {
  const { outline, spot, middle, edges } = drawnPlace(square, camera);
  expect(round(outline)).toEqual([
    [6, 90],
    [90, 90],
    [90, 6],
    [6, 6],
  ]);
  expect(round([spot, middle, ...edges])).toEqual([
    [48, 90],
    [48, 65],
    [35, 68],
    [61, 68],
  ]);
});

test.each<[string, Point[], Partial<typeof camera>]>([
  ["a spot outside of the room", square, { x: 40, y: -9 }],
  ["a room of which one corner is known", [[3, 3]], { x: 3, y: 3 }],
])("%s stays within the drawing", (_what, room, where) => {
  const { outline, spot } = drawnPlace(room, { ...camera, ...where });
  for (const [x, y] of [...outline, spot]) {
    expect(x).toBeGreaterThanOrEqual(6);
    expect(x).toBeLessThanOrEqual(126);
    expect(y).toBeGreaterThanOrEqual(6);
    expect(y).toBeLessThanOrEqual(90);
  }
});
