import type { ArtworkSuggestion, ShareService } from "@/records/incoming-artwork";
import type { Instant } from "@/records/time";
import { when } from "@/screen-kit/words";
import { joined } from "@/words/joined";

const SERVICE_WORDS: Record<ShareService, string> = {
  dropbox: "Dropbox",
  google: "Google Drive",
  box: "Box",
  wetransfer: "WeTransfer",
  onedrive: "OneDrive",
};

const WHY_WORDS: Record<NonNullable<ArtworkSuggestion["why"]>, string> = {
  assistant: "your assistant read the email",
  code: "its code is in the name",
  name: "by its name",
};

const serviceWords = ({ service = "dropbox" }: ArtworkSuggestion): string => SERVICE_WORDS[service] ?? "shared";
export const entryName = ({ name }: ArtworkSuggestion): string => name || "A file without a name";
const labelOf = ({ itemLabel }: ArtworkSuggestion): string => itemLabel || "its line";
const nextVersion = ({ version = 1 }: NonNullable<ArtworkSuggestion["replaces"]>): string => `v${version + 1}`;

/** A file that can go on the line that it looks like. */
export const isReady = ({ canUse, kind, itemId }: ArtworkSuggestion): boolean =>
  Boolean(canUse && kind === "file" && itemId);

/** Zips are opened and links downloaded, whether they look like a line or not. */
export const isUsable = (entry: ArtworkSuggestion): boolean =>
  Boolean(entry.canUse && (entry.kind !== "file" || entry.itemId));

/** Whether it is for this line, or for a part of it. */
export const isForLine = ({ itemId, lineId }: ArtworkSuggestion, line: string): boolean =>
  itemId === line || lineId === line;

function reasonOf(entry: ArtworkSuggestion, onItsLine: boolean, now: Instant): string {
  const { kind, itemId, replaces, why, folder } = entry;
  if (kind === "zip") return "A zip: open it to offer each file for its line";
  if (itemId && replaces) {
    const { version = 1, name = "the old one", addedAt } = replaces;
    const forWhich = onItsLine ? "" : ` for ${labelOf(entry)}`;
    const since = addedAt ? `, ${name} added ${when(addedAt, now)}` : "";
    return `Newer artwork${forWhich} (v${version} → ${nextVersion(replaces)})${since}`;
  }
  if (itemId) {
    const looks = `Looks like ${onItsLine ? "this line" : labelOf(entry)}`;
    return why ? `${looks}: ${WHY_WORDS[why] ?? why}` : looks;
  }
  return kind === "link" && folder ? `A ${serviceWords(entry)} folder` : "No line matches its name";
}

/** What stands on an entry's row. `onItsLine` is a place where all of them are for the same line. */
export function entryWords(entry: ArtworkSuggestion, onItsLine: boolean, now: Instant) {
  const { kind, path, from, receivedAt } = entry;
  return {
    title: kind === "link" ? `${entryName(entry)} · ${serviceWords(entry)}` : path || entryName(entry),
    reason: reasonOf(entry, onItsLine, now),
    source: joined([from?.name || from?.email, from?.subject, when(receivedAt, now)]),
  };
}

/** What using an entry does, as its button says it. */
export function buttonWords({ kind, replaces }: ArtworkSuggestion, onItsLine: boolean): string {
  if (kind === "zip") return "Open the zip";
  if (kind === "link") return "Download and attach to job";
  if (replaces) return `Use as ${nextVersion(replaces)}`;
  return onItsLine ? "Use for this line" : "Use";
}

/** What can be done with an entry of the job. */
export function entryChoices(entry: ArtworkSuggestion, canLook: boolean) {
  const use = buttonWords(entry, false);
  return [
    ...(isUsable(entry) ? [{ key: "use", label: isReady(entry) ? `${use} on ${labelOf(entry)}` : use }] : []),
    ...(canLook
      ? [{ key: "look", label: entry.kind === "link" ? `Open in ${serviceWords(entry)}` : "Look at it" }]
      : []),
    { key: "dismiss", label: "Not artwork", destructive: true },
  ];
}

/** What the user goes through before all of them are used. */
export const allWords = (entries: readonly ArtworkSuggestion[]): string =>
  entries
    .map((entry) => {
      const asVersion = entry.replaces ? ` (as ${nextVersion(entry.replaces)})` : "";
      return `${entryName(entry)} → ${labelOf(entry)}${asVersion}`;
    })
    .join("\n");

/** The way to put what is clear on its lines; none when nothing is. WeTransfer tells the sender, so it is left alone. */
export function matchingWords(entries: readonly ArtworkSuggestion[]): string | undefined {
  const sure = entries.filter((entry) => entry.sure).length;
  if (sure) return `Put ${sure} matching on their lines`;
  const hasLinks = entries.some((entry) => entry.kind === "link" && isUsable(entry) && entry.service !== "wetransfer");
  return hasLinks ? "Download the links and match" : undefined;
}
