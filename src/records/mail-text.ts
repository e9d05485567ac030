import type { MailAddress, MailMessage, ThreadPerson } from "./mail";

/**
 * Where an earlier message begins that is quoted below the new one. A web page's form may write "From: Ann", too, but no
 * other line of a mail's head after it. In the source of a page "From: Ann <ann@…>" may take two lines.
 */
const QUOTED = /\n(?:On .+wrote:|From: .+(?:\n.*> *)?\n\s*(?:Sent|Date|To|Cc|Subject):|-----Original Message-----)/;

const FORWARDED = /^\s*fwd?:/i;

/** The text of a message, without its markup and without what it quotes; what it forwards is its message. */
export function readable({ subject = "", body, bodyHtml, snippet }: Partial<MailMessage>): string {
  const text = (body?.trim() || textOf(bodyHtml) || snippet || "").replace(/\r\n?/g, "\n");
  const quoted = FORWARDED.test(subject) ? 0 : text.search(QUOTED);
  return (quoted > 0 ? text.slice(0, quoted) : text).trim();
}

/**
 * It is shown as text and never as a page, so tags that it still holds do nothing. A search for a tag's end that finds none
 * takes the rest along: begun anew at each of 100,000 open tags, it would hold up the phone for minutes.
 */
const textOf = (html = ""): string =>
  html
    .replace(/<style[^>]*(?:>[\s\S]*?(?:(<\/style>)|$)|$)/gi, ifClosed)
    .replace(/<br\s*\/?>/gi, "\n")
    .replace(/<\/p>/gi, "\n\n")
    .replace(/<[^>]+(>)?/g, ifClosed)
    .replaceAll("&nbsp;", " ")
    .replaceAll("&amp;", "&")
    .replaceAll("&lt;", "<")
    .replaceAll("&gt;", ">");

const ifClosed = (found: string, end?: string): string => (end ? "" : found);

type PeopleByEmail = ReadonlyMap<string, ThreadPerson>;

export const byEmail = (people: readonly ThreadPerson[]): PeopleByEmail =>
  new Map(people.flatMap((person) => (person.email ? [[person.email.toLowerCase(), person]] : [])));

/** Who is behind an address: their name on file, else the address. */
export function nameFor(address: string | MailAddress | undefined, people: PeopleByEmail): string {
  const email = (typeof address === "string" ? address : address?.email) ?? "";
  return people.get(email.toLowerCase())?.name || email;
}

/** Signs that aren't seen but turn round what follows them, so that "fdp.exe" would read "exe.pdf". */
const TRICKS = /[\p{Cc}\u200e\u200f\u202a-\u202e\u2066-\u2069]/gu;

/** A name that a stranger has given themselves or their file, fit to be shown. */
export const plainName = (name?: string): string => name?.replace(TRICKS, "").trim() ?? "";
