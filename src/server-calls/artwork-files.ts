import type { PageMap, PagePiece, PageSlot, PagesPlan } from "@/records/artwork-pages";
import { FILE_ROLES } from "@/records/file-roles";
import type { StoredFile } from "@/records/files";
import type { FilesOfOne, JobArtwork } from "@/records/line-files";
import { PICTURE_GROUPS, type PictureSearch } from "@/records/picture-search";
import type { PhotoCapture, UploadIntent } from "@/records/uploads";
import { answers, flag, listOf, mutation, nullable, number, oneOf, optional, query, record, text } from "./call";

const pagesOrder = oneOf("front_back", "fronts_then_backs");

export const artworkFilesCalls = {
  /** The files kept on a record and on its lines. */
  "artworkFiles:forEntity": query({ entityId: text }, answers<{ files: StoredFile[] }>()),
  /** What a job's lines and their parts have on them, and what the server asks about it. */
  "artworkFiles:forProject": query({ projectId: text }, answers<JobArtwork>()),
  /** The same of one line or part. */
  "artworkFiles:forItem": query({ itemId: text }, answers<FilesOfOne>()),
  /** Announces a file for a record or for a line, and tells where its bytes go. */
  "artworkFiles:uploadIntent": mutation(
    {
      role: oneOf(...FILE_ROLES),
      entityId: optional(text),
      itemId: optional(text),
      name: text,
      mimeType: text,
      size: number,
    },
    answers<UploadIntent>(),
  ),
  /** Keeps an announced file whose bytes have arrived. */
  "artworkFiles:commit": mutation({
    fileId: text,
    key: text,
    name: text,
    mimeType: text,
    capture: optional(record<PhotoCapture>()),
  }),
  /** Takes a file off for everyone. */
  "artworkFiles:remove": mutation({ fileId: text }),
  /** The lines of a job that a photo can show. */
  "artworkFiles:photoLineChoices": query({ jobId: text }, answers<{ _id: string; name: string }[]>()),
  /** Says which line a photo shows; null for none. */
  "artworkFiles:setPhotoLine": mutation({ fileId: text, itemId: nullable(text) }),

  /** Pictures in a job's e-mails that aren't among its photos yet. */
  "artworkFiles:emailPhotos": query({ jobId: text }, answers<{ photos?: StoredFile[] }>()),
  /** Keeps a file that the server has already on a record, too. */
  "artworkFiles:link": mutation({ role: oneOf(...FILE_ROLES), entityId: text, fileId: text }),
  /** Finds pictures of the whole business. */
  "artworkFiles:searchImages": query(
    { query: optional(text), group: optional(oneOf(...PICTURE_GROUPS)), limit: number },
    answers<PictureSearch>(),
  ),

  /** Notes that the customer has approved a proof, or some of its pages. */
  "artworkFiles:approve": mutation({ fileId: text, pages: optional(listOf(number)) }),
  /** Notes that they want changes. */
  "artworkFiles:requestChanges": mutation({ fileId: text, pages: optional(listOf(number)), note: nullable(text) }),
  /** Settles the doubt about where a file belongs. `itemId` is where it moves when that isn't where the server thought. */
  "artworkFiles:resolveCheck": mutation({
    fileId: text,
    answer: oneOf("move", "keep_part", "keep"),
    itemId: optional(text),
  }),

  /** What the pages of a line's files are. */
  "artworkFiles:linePages": query({ lineId: text }, answers<PageMap>()),
  /** Says what they are; null has them follow from the number of pages again. */
  "artworkFiles:setPages": mutation({
    lineId: text,
    fileId: text,
    slots: optional(nullable(listOf(record<PageSlot>()))),
    preset: optional(text),
  }),
  /** The parts that would be made from a file's pages. */
  "artworkFiles:pagesPlan": query(
    { itemId: text, fileId: text, sided: optional(oneOf("double")), order: optional(pagesOrder) },
    answers<PagesPlan>(),
  ),
  "artworkFiles:makePartsFromPages": mutation({
    itemId: text,
    fileId: text,
    sided: optional(oneOf("double", "mixed")),
    order: optional(pagesOrder),
    pieces: optional(listOf(record<PagePiece>())),
  }),
  /** Makes the line double sided, with its pages as fronts and backs. */
  "artworkFiles:setFrontAndBack": mutation({ itemId: text, fileId: text, order: pagesOrder, backFirst: flag }),
  /** Prints one page alone. */
  "artworkFiles:setLinePage": mutation({ itemId: text, fileId: text, page: number }),
  /** Asks no more about the pages of a file. */
  "artworkFiles:dismissPagesHint": mutation({ itemId: text, fileId: text }),
};
