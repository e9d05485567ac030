import type { MailAddress, MailMessage, ThreadPerson } from "./mail";

/** Where an earlier message begins that is quoted below the new one. */
const QUOTED = /\n(?:On .+wrote:|From: .+\n|-----Original Message-----)/;

/** The text of a message, without its markup and without what it quotes. */
export function readable({ body, bodyHtml, snippet }: Partial<MailMessage>): string {
  const text = body?.trim() || textOf(bodyHtml) || snippet || "";
  const quoted = text.search(QUOTED);
  return (quoted > 0 ? text.slice(0, quoted) : text).trim();
}

/** It is shown as text and never as a page, so tags that it still holds do nothing. */
const textOf = (html = ""): string =>
  html
    .replace(/<style[^>]*>[\s\S]*?<\/style>/gi, "")
    .replace(/<br\s*\/?>/gi, "\n")
    .replace(/<\/p>/gi, "\n\n")
    .replace(/<[^>]+>/g, "")
    .replaceAll("&nbsp;", " ")
    .replaceAll("&amp;", "&")
    .replaceAll("&lt;", "<")
    .replaceAll("&gt;", ">");

type PeopleByEmail = ReadonlyMap<string, ThreadPerson>;

export const byEmail = (people: readonly ThreadPerson[]): PeopleByEmail =>
  new Map(people.flatMap((person) => (person.email ? [[person.email.toLowerCase(), person]] : [])));

/** Who is behind an address: their name on file, else the address. */
export function nameFor(address: string | MailAddress | undefined, people: PeopleByEmail): string {
  const email = (typeof address === "string" ? address : address?.email) ?? "";
  return people.get(email.toLowerCase())?.name || email;
}
