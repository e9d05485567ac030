import { isSameYear } from "date-fns/isSameYear";
import type { JobTemplate } from "@/records/job-templates";
import type { Instant } from "@/records/time";
import { dateAs, toDate } from "@/screen-kit/words";
import { keyWords } from "@/words/capitalised";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

const BLANK = /\{ *([^{}\r\n]+?) *\}/g;

/** A text with its blanks as people read them: "{venue_name} banner" becomes "[Venue name] banner". */
export const readable = (text?: string | null): string =>
  (text ?? "").replace(BLANK, (_blank, name: string) => `[${keyWords(name)}]`);

/** What a template is for and how big it is. While searching, it also says where the template lies. */
export function templateFacts(template: JobTemplate, isSearch: boolean, now: Instant): string {
  const { folder, customerName, zoneName, venueName, lineCount, timesSeen, description } = template;
  const madeAt = toDate(template.createdAt);
  const facts = [
    isSearch && folder,
    customerName,
    venueName && `at ${joined([zoneName, venueName], ", ")}`,
    counted(lineCount ?? 0, "line"),
    timesSeen && timesSeen > 1 && `done ${timesSeen} times`,
    madeAt && `made ${dateAs(madeAt, isSameYear(madeAt, now) ? "d MMM" : "d MMM yyyy")}`,
    description,
  ];
  return joined(facts);
}

const MOST_LINES = 8;

/** "Banner, A-frame, and 2 more". */
export function linesWords({ lineNames }: JobTemplate): string {
  const names = (lineNames ?? []).map(readable);
  const more = names.length - MOST_LINES;
  return [...names.slice(0, MOST_LINES), ...(more > 0 ? [`and ${more} more`] : [])].join(", ");
}
