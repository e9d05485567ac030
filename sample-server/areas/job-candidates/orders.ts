/*
 * Holds the sample orders by the id of the thread that asks for them, and writes the e-mail that
 * goes with each. An order has lines with what is wanted, and may have a table and files that came
 * along. In a line, said is the sentence from the e-mail and row the row from the table; they
 * serve as the sources that readRequest cites, and orderMail builds its text from the same
 * sentences, so a quotation and the e-mail can't drift apart. Where misread is set, the reading
 * gives that number instead of the true quantity.
 */
import { madeOf } from "../material-types/sample";
import type { AskedLine, Order } from "./rows";

/** A material that the reading recognises as one of the business's own. */
function known(key: string, options?: Record<string, string>): Partial<AskedLine> {
  // madeOf names its fields as they are stored, while an AskedLine has them in camel case, so two
  // are renamed on the way. The result is spread into a line, beside its name and sizes.
  const { material, material_type_id: materialTypeId, material_options: materialOptions } = madeOf(key, options);
  return { material, materialTypeId, materialOptions };
}

/** What customers ask for, by the e-mail conversation in which they do. */
export const ORDERS: Record<string, Order> = {
  "thread-shared-7": {
    table: { file: "Terrace menus.xlsx", at: "Terrace", head: "Qty | What | Size | Made of" },
    files: [
      { name: "The terrace.jpg", driveFileId: "stored-street", mimeType: "image/jpeg", thumbnailUrl: "y" },
      { name: "image001.png" },
    ],
    lines: [
      {
        name: "Menu board",
        quantity: 4,
        width_mm: 600,
        height_mm: 900,
        ...known("acm", { thickness: "3", colour: "White" }),
        sided: "single",
        row: "4 | Menu board | 600 x 900 | ACM 3 mm white",
        said: "We need four menu boards for the terrace, the same as on the rooftop.",
      },
      {
        name: "Table talker",
        quantity: 36,
        width_mm: 100,
        height_mm: 150,
        ...known("foam-pvc", { thickness: "3" }),
        sided: "double",
        row: "36 | Table talkers | 100 x 150 | Foam PVC 3 mm",
      },
      {
        name: "A-frame",
        quantity: 2,
        width_mm: 600,
        height_mm: 900,
        ...known("corflute", { thickness: "5" }),
        sided: "double",
        said: "And two A-frames for the footpath, printed on both sides.",
      },
      { name: "Installation on the terrace", quantity: 1 },
    ],
  },
  "thread-awning": {
    lines: [
      {
        name: "Awning with the agency's name",
        quantity: 1,
        width_mm: 3600,
        height_mm: 1200,
        specification: "Dark green, gold letters",
        said: "Can it be up before the auction? It's on the last Saturday of the month.",
      },
    ],
  },
  "thread-shared-1": {
    lines: [
      {
        name: "Food truck wrap",
        quantity: 1,
        material: "Cast vinyl",
        total: 2800,
        said: "What would a wrap for my food truck cost? Somebody else said $2,800. Photos of it are at https://photos.example/share/food-truck.",
      },
      {
        name: "Magnetic price list",
        quantity: 2,
        width_mm: 420,
        height_mm: 594,
        said: "I also need 2 magnetic price lists, 420 x 594.",
      },
    ],
  },
  "thread-office-7": {
    lines: [
      {
        name: "Flag for the nippers",
        quantity: 12,
        misread: 21,
        width_mm: 600,
        height_mm: 900,
        material: "Flag fabric",
        said: "Please make 12 flags for the nippers, 600 x 900, in the club's colours.",
      },
      { name: "Flagpole base for sand", quantity: 12, said: "Each flag needs a base that holds in sand." },
    ],
  },
  "thread-shared-6": { lines: [] },
  "thread-office-4": {
    lines: [
      {
        name: "Ballroom directory",
        quantity: 1,
        width_mm: 900,
        height_mm: 1800,
        said: "We'd like a directory outside the ballroom, 900 by 1800.",
      },
      { name: "Door number", quantity: 14, said: "The 14 doors get new numbers to go with it." },
    ],
  },
  "thread-office-5": {
    lines: [
      {
        name: "Playground rules",
        quantity: 5,
        width_mm: 600,
        height_mm: 800,
        said: "That's 5 signs then, one for each language, 600 x 800.",
      },
      { name: "Galvanised post", quantity: 10 },
    ],
  },
  "thread-shared-3": {
    lines: [{ name: "Hoarding panel", quantity: 2, said: "The gate moves by two metres, so two panels change." }],
  },
  "thread-voicemail": {
    lines: [
      {
        name: "Opening hours, cut vinyl",
        quantity: 1,
        said: "“Our hours change next month. Could you put the new ones on the surgery's door?”",
      },
    ],
  },
  "thread-cafe-4": {
    lines: [
      {
        name: "Loyalty card",
        quantity: 500,
        width_mm: 90,
        height_mm: 55,
        sided: "double",
        said: "Do you print loyalty cards, too? We'd start with 500, 90 x 55 mm, printed on both sides.",
      },
    ],
  },
  "thread-office-8": {
    lines: [
      {
        name: "Small sign",
        quantity: 1,
        width_mm: 300,
        height_mm: 200,
        said: "how much is 1 small sign, 300 x 200??",
      },
    ],
  },
};

/** The e-mail that asks for it. */
export function orderMail(threadId: string) {
  // A thread without an order falls back to no lines and no files, so the function can be asked
  // about any thread.
  const { lines = [], table, files = [] } = ORDERS[threadId] ?? {};
  // Lines without a sentence add nothing: an empty array is flattened away. In "thread-shared-7"
  // two of the four lines have one, so the e-mail has four paragraphs: the greeting, those two and
  // the thanks.
  const said = lines.flatMap((line) => line.said ?? []);
  // With no sentence there is no e-mail to write, even if the order is there: "thread-shared-6"
  // has no lines and ends here.
  if (!said.length) return undefined;
  // The table comes first, by its file name alone, then the other files as they are. For
  // "thread-shared-7" that makes three: the spreadsheet, the photo and the small image.
  const attachments = [...(table ? [{ name: table.file }] : []), ...files];
  // Without attachments the length is 0, and spreading that adds neither of the two fields. So
  // they are missing altogether, instead of being there as false and an empty list.
  return {
    body: ["Hi,", ...said, "Thank you!"].join("\n\n"),
    ...(attachments.length && { hasAttachments: true, attachments }),
  };
}
