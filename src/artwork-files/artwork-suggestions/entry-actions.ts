import { didItEverLand, whichLanded } from "@/app-frame/did-it-land";
import { queryCache, refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { readKey, readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import { isWebLink } from "@/platform/link-kinds";
import { openLink } from "@/platform/links";
import type { ArtworkSuggestion, LinkDownload, UseSummary } from "@/records/incoming-artwork";
import { confirm, sayError, sayUnder } from "@/screen-kit/dialogs";
import { openFile } from "@/screen-kit/files/open-file";
import { mayTellSender } from "./may-tell-sender";
import { downloadResult, takenResult } from "./result-words";
import { entryName } from "./suggestion-words";

/** Whether there is something to look at. A link of a customer's mail may lead anywhere, so only web pages count. */
export const canLook = ({ kind, fileId, url }: ArtworkSuggestion): boolean =>
  kind === "link" ? isWebLink(url) : Boolean(fileId);

export function look(entry: ArtworkSuggestion): void {
  const { kind, fileId, url, mimeType } = entry;
  if (kind !== "link" && fileId) openFile({ id: fileId, name: entryName(entry), mimeType }, { from: "email" });
  else if (isWebLink(url)) openLink(url);
}

/** What can be done with the artwork that came in for a job. */
export const useSuggestionActions = (projectId: string) => ({
  take: (entries: readonly ArtworkSuggestion[]) => take(projectId, entries),
  dismiss: (entry: ArtworkSuggestion) => dismiss(projectId, entry),
  download: (entry: ArtworkSuggestion) => download(projectId, entry),
});

/** Puts files on the lines that they look like, or opens zips, and says what became of them. */
async function take(projectId: string, entries: readonly ArtworkSuggestion[]): Promise<void> {
  const sinceNow = follow(projectId);
  const picks = entries.map(({ key }) => ({ key }));
  await rpc("mutation", "artwork:useSuggestions", { projectId, picks })
    .catch(
      whichLanded(async (): Promise<UseSummary | null> => {
        const { isGone, cameIn } = await sinceNow();
        const gone = entries.filter(isGone);
        const files = gone.filter(({ kind }) => kind !== "zip");
        if (!gone.length) return null;
        return {
          used: files.map((entry) => ({ name: entryName(entry), newVersion: !!entry.replaces })),
          // Without a zip, what is new came with another e-mail.
          broughtIn: files.length < gone.length ? cameIn.length : 0,
        };
      }),
    )
    .then(saySummary, sayUnder("That didn't go on"))
    .finally(refreshReads);
}

/** Says that it is no artwork, once the user is sure. */
async function dismiss(projectId: string, entry: ArtworkSuggestion): Promise<void> {
  const message = `${entryName(entry)} won't be offered for a line again. It stays on the job's files.`;
  if (!(await confirm("Not artwork?", message, "Not artwork"))) return;
  const sinceNow = follow(projectId);
  await rpc("mutation", "artwork:dismissSuggestion", { projectId, key: entry.key })
    .catch(didItEverLand(async () => (await sinceNow()).isGone(entry)))
    .catch(sayError)
    .finally(refreshReads);
}

/** Brings what is behind a link into the job's files. */
async function download(projectId: string, entry: ArtworkSuggestion): Promise<void> {
  const { url, service, from } = entry;
  if (!url) return;
  const tellsSender = service === "wetransfer" && incomingNow(projectId)?.warnWeTransfer;
  if (tellsSender && !(await mayTellSender(from?.name || from?.email))) return;
  const sinceNow = follow(projectId);
  await rpc("mutation", "artwork:downloadLink", { projectId, url })
    .catch(
      whichLanded(async (): Promise<LinkDownload | null> => {
        const { isGone, cameIn } = await sinceNow();
        return isGone(entry) ? { name: entryName(entry), zip: cameIn.length !== 1, opened: cameIn.length } : null;
      }),
    )
    .then(
      (downloaded) => say(downloadResult(downloaded)),
      sayUnder("Couldn't download that", "Open the link and download it instead."),
    )
    .finally(refreshReads);
}

const incomingNow = (projectId: string) => queryCache.getQueryData(readKey("artwork:suggestions", { projectId }));

/** Gives a way to read afresh what has left the list since now, and what has come to it. */
function follow(projectId: string) {
  const before = incomingNow(projectId)?.suggestions ?? [];
  return async () => {
    const { suggestions: after = [] } = await readNow("artwork:suggestions", { projectId });
    return {
      isGone: ({ key }: ArtworkSuggestion) => after.every((entry) => entry.key !== key),
      cameIn: after.filter(({ key }) => before.every((entry) => entry.key !== key)),
    };
  };
}

const say = ({ title, message }: { title: string; message: string }) => showAlert(title, message);

const saySummary = (summary: UseSummary) => say(takenResult(summary));
