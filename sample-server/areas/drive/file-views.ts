/*
 * Makes up the content of a sample file from its name, type and page count, and answers a request
 * with that content or with a view of it. sampleContent picks the bytes by the kind of file, and
 * viewOf gets the same file with those bytes and tries the query's parameters in a fixed order, so
 * the first that fits decides the response. Page numbers are checked against the PDF itself. A
 * view that doesn't suit the file ends in a Refusal with status 404.
 */
import { upTo } from "../../../src/records/artwork-pages";
import { needsShownPicture } from "../../../src/records/picture-formats";
import { Refusal } from "../../engine/refusal";
import { pageCount, smallPdf } from "../../engine/small-pdf";
import type { Content } from "../../engine/uploads";
import type { KeptFile } from "../artwork-files/rows";
import { drawnPage } from "./drawn-pages";
import { drawnPhoto } from "./drawn-pictures";
import { readDocument, sampleDocument, sampleText } from "./sample-documents";
import { readMail, sampleMail } from "./sample-mail";

/** Wherever it is kept. */
type SampleFile = Pick<KeptFile, "_id" | "name" | "mimeType" | "pages">;

/**
 * Goes by the name alone, so .ai, .eps and .psd files are handled as PDFs too, whatever their type
 * says.
 */
const isDrawing = ({ name }: SampleFile) => /\.(pdf|ai|eps|psd)$/i.test(name);
const isPhoto = ({ name, mimeType }: SampleFile) =>
  /^image\//.test(mimeType ?? "") || /\.(jpe?g|png|heic)$/i.test(name);
const isFilm = ({ name }: SampleFile) => /\.(mp4|mov)$/i.test(name);
const isMail = ({ name, mimeType }: SampleFile) => mimeType === "message/rfc822" || /\.(eml|msg)$/i.test(name);

const pdfOf = ({ name }: SampleFile, pages: readonly number[]): Content => ({
  bytes: smallPdf(pages.map((page) => `${name}, page ${page}`)),
  type: "application/pdf",
});

const photoOf = ({ _id }: SampleFile): Content => ({ bytes: drawnPhoto(_id), type: "image/png" });

/** What a sample file holds, made when it is asked for. */
export function sampleContent(file: SampleFile): Content {
  const { name, mimeType } = file;
  // Drawings are tested before photos because a .psd whose type starts with "image/" would pass
  // both tests. A missing page count is taken as 1.
  if (isDrawing(file)) return pdfOf(file, upTo(file.pages ?? 1));
  if (isPhoto(file)) return photoOf(file);
  // The name without its ending becomes the subject: "Awning colour.eml" holds an e-mail called
  // "Awning colour".
  if (isMail(file))
    return { bytes: Buffer.from(sampleMail(name.replace(/\.(eml|msg)$/i, ""))), type: "message/rfc822" };
  const text = sampleDocument(name) ?? sampleText(name);
  return { bytes: Buffer.from(text), type: mimeType ?? "text/plain; charset=utf-8" };
}

/** A file as its address's query asks for it: itself, a picture of a page, its words, the number of pages, or some of them. */
export function viewOf(file: SampleFile, content: Content, query: URLSearchParams): Response {
  // For a file that isn't a drawing, render=pages falls through these tests to the refusal below,
  // unless another parameter catches it first.
  if (query.get("render") === "pages" && isDrawing(file)) return Response.json({ pages: pageCount(content.bytes) });
  if (query.get("render") === "view") return Response.json(readingOf(file, content));
  // Makes a new PDF of the wanted pages, which keep their numbers: pages=2,5 gives two pages that
  // say "page 2" and "page 5".
  if (query.has("pages")) return reply(pdfOf(file, wantedPages(file, content, query.get("pages"))));
  if (query.has("thumb") || query.has("preview") || query.get("render") === "large")
    return reply(pictureOf(file, content, query));
  if (query.has("render")) throw new Refusal(404, "This file can't be shown that way.");
  return reply(content);
}

function readingOf(file: SampleFile, { bytes }: Content) {
  const content = Buffer.from(bytes).toString("utf8");
  // readMail returns a reading for any text, so the refusal below is met by documents alone.
  const reading = isMail(file) ? readMail(content) : readDocument(file.name, content);
  if (!reading) throw new Refusal(404, "This file can't be read.");
  return reading;
}

const reply = ({ bytes, type }: Content) =>
  new Response(bytes, { headers: { "content-type": type, "content-length": `${bytes.length}` } });

function wantedPages(file: SampleFile, { bytes }: Content, pages: string | null): number[] {
  // Order and repeats stay as asked, so "3,1" puts page 3 first. A part that isn't a number
  // becomes NaN.
  const wanted = (pages ?? "").split(",").map(Number);
  // The count is taken from the bytes rather than from file.pages, so the check fits what is
  // really served. One bad page refuses the whole request.
  if (!isDrawing(file) || !wanted.every((page) => upTo(pageCount(bytes)).includes(page)))
    throw new Refusal(404, "This file doesn't have these pages.");
  return wanted;
}

function pictureOf(file: SampleFile, content: Content, query: URLSearchParams): Content {
  if (isDrawing(file)) {
    // Takes the first page of the list, but every page named must exist. Without a page parameter
    // it is page 1.
    const [page = 1] = wantedPages(file, content, query.get("page") ?? "1");
    // Any render parameter gives the large size, 1800; thumb or preview without it gives 480.
    return { bytes: Buffer.from(drawnPage(file, page, query.has("render") ? 1800 : 480)), type: "image/svg+xml" };
  }
  if (isFilm(file)) return photoOf(file);
  if (!isPhoto(file)) throw new Refusal(404, "There is no picture of this file.");
  return needsShownPicture(file.mimeType, file.name) ? photoOf(file) : content;
}
