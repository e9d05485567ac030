/** What a JPEG says before the time it was taken: the head of its tags, a list that leads to a second one, and that one. */
const BEFORE_TIME = [
  "ffe1 0048 4578 6966 0000 4d4d 002a 0000 0008",
  "0001 8769 0004 0000 0001 0000 001a 0000 0000",
  "0001 9003 0002 0000 0014 0000 002c 0000 0000",
];

/** A JPEG without tags of its own, with the time it was taken in a camera's words: "2026:12:25 09:30:00". */
export function withTime(jpeg: Uint8Array, time = ""): Uint8Array {
  if (!/^\d{4}:\d\d:\d\d \d\d:\d\d:\d\d$/.test(time)) return jpeg;
  const before = BEFORE_TIME.join("").match(/\w\w/g) ?? [];
  const letters = [...time].map((letter) => letter.charCodeAt(0));
  const tags = [...before.map((byte) => Number.parseInt(byte, 16)), ...letters, 0];
  const dated = new Uint8Array(jpeg.length + tags.length);
  // They stand right behind the two bytes that every JPEG begins with.
  dated.set(jpeg.subarray(0, 2));
  dated.set(tags, 2);
  dated.set(jpeg.subarray(2), 2 + tags.length);
  return dated;
}
