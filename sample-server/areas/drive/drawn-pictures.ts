/*
 * Draws a sample photo of a shop as a PNG, point by point and without an image library. The file's
 * id becomes a number, the number settles the colours and the lettering of a scene, and png asks
 * that scene for each point before it compresses and packs the result. Nothing is random, so an id
 * keeps its picture.
 */
import { crc32, deflateSync } from "node:zlib";
import { pick } from "../../engine/pick";

type Colour = readonly [red: number, green: number, blue: number];

/** Gives the colour of each point; both run from 0 to 1, from the upper left corner. */
type Scene = (x: number, y: number) => Colour;

const SIGNATURE = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);

function chunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data]);
  const [length, sum] = [Buffer.alloc(4), Buffer.alloc(4)];
  // The length counts the data alone, while the checksum below covers the type as well.
  length.writeUInt32BE(data.length);
  sum.writeUInt32BE(crc32(body));
  return Buffer.concat([length, body, sum]);
}

function png(width: number, height: number, scene: Scene) {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // Eight bits for each of red, green and blue; the last three bytes stay 0.
  header.set([8, 2], 8);
  // Each line starts with a filter byte, left at 0 for no filter. A width of 640 makes 1921 bytes.
  const lineBytes = 1 + width * 3;
  const points = Buffer.alloc(height * lineBytes);
  for (let line = 0; line < height; line += 1)
    for (let column = 0; column < width; column += 1)
      points.set(scene(column / width, line / height), line * lineBytes + 1 + column * 3);
  return Buffer.concat([
    SIGNATURE,
    chunk("IHDR", header),
    chunk("IDAT", deflateSync(points, { level: 3 })),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}

const WALLS: Colour[] = [
  [201, 180, 152],
  [166, 92, 74],
  [222, 216, 204],
  [122, 138, 148],
];
const SIGNS: Colour[] = [
  [24, 78, 119],
  [178, 58, 72],
  [30, 110, 86],
  [58, 46, 92],
  [212, 122, 28],
];
const WHITE: Colour = [250, 250, 247];
const GLASS: Colour = [150, 190, 208];
const SHINE: Colour = [186, 216, 228];
const DOOR: Colour = [58, 52, 48];
const PAVEMENT: Colour = [146, 146, 142];

const isIn = (value: number, from: number, to: number) => value >= from && value < to;

/** A shop in a street, with a sign above its windows. */
const shopfront =
  (seed: number): Scene =>
  (x, y) => {
    // The first match wins, so the order of these tests matters: the wall is what remains.
    if (y > 0.86) return PAVEMENT;
    // The sky pales downwards to nearly 200, 218, 225, which still fits a byte.
    if (y < 0.16) return [120 + y * 500, 170 + y * 300, 225];
    if (isIn(y, 0.26, 0.44) && isIn(x, 0.08, 0.92)) {
      // Twelve letter places run from x 0.2 to 0.8. Each is filled for 72% of its width, and one
      // of the places 3 to 8 stays empty as a word gap: seed 10 leaves out place 7.
      const letter = (x - 0.2) / 0.05;
      const isLetter = isIn(letter, 0, 12) && letter % 1 < 0.72 && Math.floor(letter) !== 3 + (seed % 6);
      return isLetter && isIn(y, 0.31, 0.39) ? WHITE : pick(SIGNS, seed);
    }
    if (isIn(y, 0.52, 0.86) && isIn(x, 0.43, 0.57)) return DOOR;
    if (isIn(y, 0.52, 0.78) && (isIn(x, 0.1, 0.38) || isIn(x, 0.62, 0.9))) return (x + y) % 0.2 < 0.05 ? SHINE : GLASS;
    // Dropping three bits lets shops with the same wall differ in their signs.
    return pick(WALLS, seed >> 3);
  };

/** The same number each time for the same file. */
export const seedOf = (id: string) => crc32(id) >>> 4;

/** The same photo each time for the same file. */
export const drawnPhoto = (fileId: string) => png(640, 480, shopfront(seedOf(fileId)));
