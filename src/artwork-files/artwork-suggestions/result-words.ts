import type { LinkDownload, MatchResult, UseSummary } from "@/records/incoming-artwork";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

interface Told {
  title: string;
  message: string;
}

/** What became of files that the user has put on lines. */
export function takenResult({ used = [], broughtIn = 0, failed = [] }: UseSummary): Told {
  const [first] = used;
  const many = used.length > 1;
  const where = used.every(({ newVersion }) => newVersion) ? "as a newer version" : `to the line${many ? "s" : ""}`;
  const paragraphs = [
    first && `${many ? `${used.length} files` : first.name} added ${where}.`,
    broughtIn > 0 && `${counted(broughtIn, "file")} brought in. Each is offered for its line.`,
    ...failed.map(({ name, why }) => `${name}: ${why}`),
  ].filter(Boolean);
  const didAnything = first || broughtIn;
  return {
    title: !failed.length ? "Done" : didAnything ? "Mostly done" : "That didn't go on",
    message: paragraphs.join("\n\n") || "Nothing changed.",
  };
}

/** What became of those that clearly match a line. */
export function matchResult({ placed = [], left = 0 }: MatchResult): Told {
  const tail = left ? `\n\n${left} more wait${left === 1 ? "s" : ""} under Artwork that came in.` : "";
  if (!placed.length)
    return { title: "Nothing clearly matched", message: `No file's name points at just one line.${tail}` };
  const files = placed.map(({ name, itemCode, itemName }) =>
    joined([name, "→", itemCode, itemName || "its line"], " "),
  );
  return { title: `Put ${counted(placed.length, "file")} on their lines`, message: files.join("\n") + tail };
}

export function downloadResult({ name, zip, opened = 0 }: LinkDownload): Told {
  const offered = opened === 1 ? "its 1 file is" : `its ${opened} files are`;
  const what = zip ? (opened ? `, and ${offered} offered for their lines` : "") : ", offered for its line";
  return { title: "Attached to the job", message: `${name} is in the job's files${what}.` };
}
