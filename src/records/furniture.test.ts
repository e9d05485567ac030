/*
 * Checks how furniture becomes seat numbers and words, in tables of input and expected result.
 * Pieces go through the seat rule first, then their own text, then a layout's counts and the line
 * that sums those up. The cases share no state.
 */
import {
  countsText,
  type FurnitureCounts,
  type FurniturePiece,
  furnitureText,
  layoutCounts,
  seatsOf,
} from "./furniture";

// A row of chairs takes its given seats before its width, but a sofa goes by width alone: 1.4 /
// 0.7 gives 2, whatever `seats` says. A desk 1 wide rounds 0.625 up to 1, then doubles it.
test.each<[FurniturePiece, number]>([
  [{ kind: "chair-row" }, 10],
  [{ kind: "chair-row", w: 2.2 }, 4],
  [{ kind: "chair-row", w: 2.2, seats: 12 }, 12],
  [{ kind: "sofa", w: 1.4, seats: 9 }, 2],
  [{ kind: "sofa", w: 3.5 }, 5],
  [{ kind: "workstation" }, 4],
  [{ kind: "workstation", w: 1 }, 2],
  [{ kind: "table-round", seats: 8 }, 8],
  [{ kind: "stool", seats: 3 }, 1],
  [{ kind: "piano" }, 0],
])("%j seats %i", (piece, seats) => expect(seatsOf(piece)).toBe(seats));

// A blank label falls back to the kind, which stands as it is when it has no name.
test.each<[FurniturePiece, string]>([
  [{ kind: "table-round", seats: 8 }, "Round table, 8 seats"],
  [{ kind: "table-round" }, "Round table"],
  [{ kind: "chair" }, "Chair"],
  [{ kind: "table-rect", label: " Head table ", seats: 1 }, "Head table, 1 seat"],
  [{ kind: "podium", label: " " }, "podium"],
])("%j is called %s", (piece, name) => expect(furnitureText(piece)).toBe(name));

test("a layout's kinds are counted by their own names, most first", () => {
  // The label mustn't split a kind, and the stool comes before the piano so that the tie at 1
  // shows the sort by name.
  const pieces = [{ kind: "stool", label: "Milking stool" }, { kind: "piano" }, { kind: "chair" }, { kind: "chair" }];
  expect(layoutCounts(pieces)).toEqual({
    seats: 3,
    tables: 0,
    kinds: [
      ["Chair", 2],
      ["Piano", 1],
      ["Stool", 1],
    ],
  });
});

/**
 * With tables and seats at zero, `countsText` falls through to the kinds.
 */
const kindsOnly = (...kinds: FurnitureCounts["kinds"]) => ({ tables: 0, seats: 0, kinds });

// Only the first three kinds are told, so the bar drops out.
test.each<[FurnitureCounts, string]>([
  [{ ...kindsOnly(["Chair", 16]), tables: 2, seats: 16 }, "2 tables · 16 seats"],
  [{ ...kindsOnly(), seats: 1 }, "1 seat"],
  [kindsOnly(["Pot plant", 3], ["Canopy", 2], ["Tree", 1], ["Bar", 1]), "3 pot plants, 2 canopies, 1 tree"],
  [kindsOnly(["Bottle shelf", 2], ["TV", 2], ["Barriers", 1]), "2 bottle shelfs, 2 tvs, 1 barriers"],
  [kindsOnly(["Bench", 2], ["Tray", 2]), "2 benches, 2 trays"],
  [kindsOnly(), ""],
])("%j reads %j", (counts, text) => expect(countsText(counts)).toBe(text));
