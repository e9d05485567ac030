/*
 * Gives what lines, their parts and single items have on them, and what each page of those files
 * is for. Nothing here changes a record: it reads rows, drops their internal members and adds a
 * preview and an open question where there is one. What pages mean is worked out on each read,
 * from the slots somebody saved or else from the first layout that fits the line's parts, sides
 * and quantity. The calls that save slots and answer proofs use the same helpers, so reading and
 * writing judge a line alike.
 */
import type { PagedFile, PageMap, PageSlot, PagesHint } from "../../../src/records/artwork-pages";
import type { StoredFile } from "../../../src/records/files";
import type { ArtworkFile, FileCheck, FilesOfOne, LineFiles, LinePage } from "../../../src/records/line-files";
import { lineCode, pieces } from "../../../src/records/lines";
import type { artworkFilesCalls } from "../../../src/server-calls/artwork-files";
import { joined } from "../../../src/words/joined";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { isService, linesOf, type StoredLine } from "../lines/job-lines";
import { hintFor, layoutsFor, type PagedLine } from "./page-layouts";
import type { KeptFile } from "./rows";
import { storedFiles } from "./tables";

/**
 * Asking for no more than `list` lets these helpers run on a visit and also on the writer inside a
 * change, where they see the records being worked on.
 */
type Reader = Pick<Visit, "list">;

/** Reading what lines have on them. */
export const lineFilesCalls = {
  "artworkFiles:forProject": ({ projectId }, visit) => ({
    items: linesOf(visit.get(entities, projectId)._id, visit).map((line) => filesOfLine(line, visit)),
  }),

  "artworkFiles:forItem": ({ itemId }, visit) => filesOfOne(visit.get(entities, itemId)._id, visit),

  "artworkFiles:linePages": ({ lineId }, visit): PageMap => {
    // The cast only settles the type, so `lineId` has to be the id of a line already.
    const line = visit.get(entities, lineId) as StoredLine;
    const { double, quantity } = pagedLine(line, visit);
    return {
      lineId,
      files: pagedFiles(line, visit),
      parts: linesOf(lineId, visit).map(({ _id: id, name }) => ({ id, name })),
      double,
      quantity,
    };
  },
} satisfies Partial<Answers<typeof artworkFilesCalls>>;

/**
 * A part's files carry the part's own id, so they don't turn up in the list of the line it belongs
 * to.
 */
const filesOn = (itemId: string, role: "source_artwork" | "print_file", { list }: Reader): KeptFile[] =>
  list(storedFiles, { itemId, role });

/**
 * Both lists are there even when the item has no files; they are empty then.
 */
function filesOfOne(itemId: string, visit: Visit): Required<FilesOfOne> {
  const sent = (file: KeptFile) => artworkAsSent(file, visit);
  return {
    sourceArtwork: filesOn(itemId, "source_artwork", visit).map(sent),
    printFiles: filesOn(itemId, "print_file", visit).map(sent),
  };
}

function filesOfLine(line: StoredLine, visit: Visit): LineFiles {
  const { _id: itemId, name, attributes } = line;
  // Read once for the whole line; each part below picks its own pages out of it. These are pages
  // of files on the line, while `filesOfOne` gives the files on the part itself.
  const files = pagedFiles(line, visit);
  return {
    itemId,
    code: lineCode(attributes),
    name,
    ...filesOfOne(itemId, visit),
    parts: linesOf(itemId, visit).map((part) => ({
      id: part._id,
      name: part.name,
      ...filesOfOne(part._id, visit),
      linePages: files.flatMap((file) => pagesOfPart(file, part._id, visit)),
    })),
    pagesHint: pagesHintOf(line, visit),
    noArtwork: isService(line) || undefined,
  };
}

/** The file without what only the business's own records need. */
export function asStored(file: KeptFile): StoredFile {
  // Whatever isn't named here is passed on, so a new internal member of `KeptFile` reaches the
  // callers until it is added to this list.
  const { entityId, pages, madeFrom, isUnsure, answers, doubt, slots, isLeftAsIs, ...sent } = file;
  return sent;
}

/** The same with a picture of it, where there can be one, and with what is to be said of it. */
function artworkAsSent(file: KeptFile, visit: Visit): ArtworkFile {
  // Goes by the ending of the name, in either case: "Flyer.PDF" gets a preview, "Flyer.tiff"
  // doesn't.
  const hasPicture = /\.(pdf|ai|eps|psd|jpe?g|png|heic)$/i.test(file.name);
  // The page count has to come from `file`, since `asStored` has taken it out. A file without one
  // counts as one page.
  return {
    ...asStored(file),
    preview: hasPicture ? { updatedAt: file.createdAt, pages: file.pages ?? 1 } : undefined,
    check: checkOf(file, visit),
  };
}

function checkOf({ _id: fileId, name: fileName, itemId, doubt }: KeptFile, visit: Visit): FileCheck | undefined {
  const line = itemId && visit.see(entities, itemId);
  // The question is asked while there is both a doubt and a line to be seen. A suggested line that
  // can't be found doesn't stop it; the answer then just has no suggestion.
  if (!doubt || !line) return undefined;
  const suggested = doubt.suggestedId ? visit.see(entities, doubt.suggestedId) : undefined;
  const thatLine = suggested && { suggestedId: suggested._id, suggestedLabel: lineLabel(suggested as StoredLine) };
  return {
    fileId,
    fileName,
    itemId,
    itemLabel: lineLabel(line as StoredLine),
    words: doubt.words,
    ...thatLine,
    sameFileThere: suggested && isAlsoOn(suggested._id, fileName, visit),
  };
}

/**
 * Names are compared exactly, whatever the role of the file. Settling a doubtful file relies on
 * this to choose between moving it and removing it as a double.
 */
export const isAlsoOn = (itemId: string, name: string, { list }: Reader): boolean =>
  list(storedFiles, { itemId }).some((file) => file.name === name);

export const lineLabel = ({ name, attributes }: StoredLine): string => joined([lineCode(attributes), name]);

/** What the pages of a line's files can be for. */
export const pagedLine = (line: StoredLine, reader: Reader): PagedLine => ({
  parts: linesOf(line._id, reader).map(({ _id }) => _id),
  double: line.attributes?.sided === "double",
  quantity: pieces(line),
});

/** What the pages of a line's file are: what somebody has said, or what fits. */
export const slotsOf = ({ slots, pages = 1 }: KeptFile, line: PagedLine): PageSlot[] =>
  slots ?? layoutsFor(pages, line)[0]?.slots ?? [];

/** The same for whoever prints them: none while somebody still has to say, or where there is only one. */
export const knownPages = (file: KeptFile, line: PagedLine): PageSlot[] => {
  const { pages = 1, slots } = file;
  // Saved slots count even if the number of pages doesn't fit. Without them, 4 pages on a
  // double-sided line of 2 parts fit (2 × 2) and are given, while 3 pages give an empty list.
  return pages > 1 && (slots || !hintFor(pages, line)) ? slotsOf(file, line) : [];
};

/**
 * Gives one hint at a time, and source artwork comes before print files. Saved slots settle a
 * file, even an empty list of them, and so does leaving it as it is; the next file's hint then
 * shows.
 */
function pagesHintOf(line: StoredLine, visit: Visit): PagesHint | undefined {
  const paged = pagedLine(line, visit);
  return pagedFilesOn(line._id, visit)
    .filter(({ slots, isLeftAsIs }) => !slots && !isLeftAsIs)
    .flatMap(({ _id: fileId, name: fileName, pages = 1 }) => {
      const hint = hintFor(pages, paged);
      // An empty array makes `flatMap` leave out a file whose pages fit, so the first entry is the
      // first real hint, or undefined.
      return hint ? { ...hint, fileId, fileName } : [];
    })[0];
}

const pagedFilesOn = (itemId: string, reader: Reader): KeptFile[] =>
  [...filesOn(itemId, "source_artwork", reader), ...filesOn(itemId, "print_file", reader)].filter(
    ({ pages = 1 }) => pages > 1,
  );

function pagedFiles(line: StoredLine, reader: Reader): PagedFile[] {
  const paged = pagedLine(line, reader);
  return pagedFilesOn(line._id, reader).map((file) => {
    const { _id: fileId, name, role = "source_artwork", pages = 1, slots, approvedAt, answers = {} } = file;
    // `slots` may be saved or guessed, and `said` tells which. For 3 pages on 2 single-sided parts
    // with nothing saved, no layout fits: slots and presets are both empty.
    return {
      fileId,
      name,
      role,
      pages,
      slots: slotsOf(file, paged),
      presets: layoutsFor(pages, paged).map(({ key, label }) => ({ key, label })),
      said: Boolean(slots),
      approved: Boolean(approvedAt),
      answers,
    };
  });
}

const pagesOfPart = ({ fileId, name, role, slots }: PagedFile, partId: string, { get }: Visit): LinePage[] => {
  // Read again from the store because a `PagedFile` says whether it is approved but not when.
  const { answers = {}, approvedAt } = get(storedFiles, fileId);
  return slots
    .filter(({ part }) => part === partId)
    .map(({ page, side, copy }) => {
      // Answers are kept by page number. Approval of the whole file goes before them; without it,
      // an approved answer for page 3 dates page 3 and leaves page 4 open.
      const { approved, changes, at } = answers[page] ?? {};
      return {
        fileId,
        page,
        role,
        name,
        copy,
        side,
        approvedAt: approvedAt ?? (approved ? at : undefined),
        changesRequestedAt: changes ? at : undefined,
      };
    });
};
