/** How Code 39 writes each character: bars and gaps by turns, 1 for a wide one. */
const CHARACTERS: Record<string, string> = {
  "0": "000110100",
  "1": "100100001",
  "2": "001100001",
  "3": "101100000",
  "4": "000110001",
  "5": "100110000",
  "6": "001110000",
  "7": "000100101",
  "8": "100100100",
  "9": "001100100",
  "*": "010010100",
};

const WIDE = 3;

interface Bars {
  /** The left edge and the width of each bar, in the width of a narrow one. */
  bars: [at: number, width: number][];
  width: number;
}

/** A number as a barcode, with the star at both ends that scanners look for. */
export function barcode(number: number): Bars {
  const bars: Bars["bars"] = [];
  let at = 0;
  for (const character of `*${number}*`) {
    for (const [index, wide] of [...(CHARACTERS[character] ?? "")].entries()) {
      const width = wide === "1" ? WIDE : 1;
      if (index % 2 === 0) bars.push([at, width]);
      at += width;
    }
    at += 1;
  }
  return { bars, width: at - 1 };
}
