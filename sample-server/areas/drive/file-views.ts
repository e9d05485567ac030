import type { DriveReading } from "../../../src/records/mail";
import { needsShownPicture } from "../../../src/records/picture-formats";
import { Refusal } from "../../engine/refusal";
import { pageCount, smallPdf } from "../../engine/small-pdf";
import type { Content } from "../../engine/uploads";
import type { KeptFile } from "../artwork-files/rows";
import { drawnPage, drawnPhoto } from "./drawn-pictures";

/** Wherever it is kept. */
type SampleFile = Pick<KeptFile, "_id" | "name" | "mimeType" | "pages">;

const isDrawing = ({ name }: SampleFile) => /\.(pdf|ai|eps|psd)$/i.test(name);
const isPhoto = ({ mimeType }: SampleFile) => /^image\//.test(mimeType ?? "");

const upTo = (count: number) => Array.from({ length: count }, (_, place) => place + 1);

const pdfOf = ({ name }: SampleFile, pages: readonly number[]): Content => ({
  bytes: smallPdf(pages.map((page) => `${name}, page ${page}`)),
  type: "application/pdf",
});

const isMail = ({ name, mimeType }: SampleFile) => mimeType === "message/rfc822" || /\.(eml|msg)$/i.test(name);

const mailOf = ({ name }: SampleFile): Content => ({
  bytes: Buffer.from(
    [
      "From: Brightwater <shop@brightwater.example>",
      "To: Office <office@zovri.example>",
      `Subject: ${name.replace(/\.(eml|msg)$/i, "")}`,
      "Date: Mon, 2 Mar 2026 16:20:00 +1100",
      "X-Attachment: Awning, north side.jpg",
      "MIME-Version: 1.0",
      "Content-Type: text/plain; charset=utf-8",
      "",
      "Hello,",
      "",
      "The awning stays dark green. Please match the sign to it.",
      "",
    ].join("\r\n"),
  ),
  type: "message/rfc822",
});

/** What a sample file holds, made when it is asked for. */
export function sampleContent(file: SampleFile): Content {
  if (isDrawing(file)) return pdfOf(file, upTo(file.pages ?? 1));
  if (isPhoto(file)) return { bytes: drawnPhoto(file._id), type: "image/png" };
  if (isMail(file)) return mailOf(file);
  return { bytes: Buffer.from(`${file.name}\n`), type: file.mimeType ?? "text/plain; charset=utf-8" };
}

/** A file as its address's query asks for it: itself, a picture of a page, the number of pages, or some of them. */
export function viewOf(file: SampleFile, content: Content, query: URLSearchParams): Response {
  if (query.get("render") === "pages" && isDrawing(file)) return Response.json({ pages: pageCount(content.bytes) });
  if (query.get("render") === "view" && isMail(file)) return Response.json(readMail(content));
  if (query.has("pages")) return reply(pdfOf(file, wantedPages(file, content, query.get("pages"))));
  if (query.has("thumb") || query.get("render") === "large") return reply(pictureOf(file, content, query));
  if (query.has("render")) throw new Refusal(404, "This file can't be shown that way.");
  return reply(content);
}

/** A plain e-mail in its parts. */
function readMail({ bytes }: Content): DriveReading {
  const [head = "", ...body] = Buffer.from(bytes).toString("utf8").split("\r\n\r\n");
  const header = (name: string) => new RegExp(`^${name}: (.*)$`, "im").exec(head)?.[1] ?? "";
  const people = (name: string) => header(name).split(/,\s*/).filter(Boolean);
  return {
    kind: "email",
    email: {
      subject: header("Subject"),
      from: header("From"),
      to: people("To"),
      cc: people("Cc"),
      sentAt: Date.parse(header("Date")) || undefined,
      attachments: [...head.matchAll(/^X-Attachment: (.*)$/gim)].map(([, name = ""]) => ({ name })),
      body: body.join("\r\n\r\n").replaceAll("\r", ""),
    },
  };
}

const reply = ({ bytes, type }: Content) =>
  new Response(bytes, { headers: { "content-type": type, "content-length": `${bytes.length}` } });

function wantedPages(file: SampleFile, { bytes }: Content, pages: string | null): number[] {
  const wanted = (pages ?? "").split(",").map(Number);
  if (!isDrawing(file) || !wanted.every((page) => upTo(pageCount(bytes)).includes(page)))
    throw new Refusal(404, "This file doesn't have these pages.");
  return wanted;
}

function pictureOf(file: SampleFile, content: Content, query: URLSearchParams): Content {
  if (isDrawing(file)) {
    const [page = 1] = wantedPages(file, content, query.get("page") ?? "1");
    return { bytes: drawnPage(file._id, page, query.has("render") ? 1200 : 480), type: "image/png" };
  }
  if (!isPhoto(file)) throw new Refusal(404, "There is no picture of this file.");
  return needsShownPicture(file.mimeType, file.name) ? { bytes: drawnPhoto(file._id), type: "image/png" } : content;
}
