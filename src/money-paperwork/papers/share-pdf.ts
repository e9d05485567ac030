import { currentAccessToken } from "@/app-frame/server/session";
import { DownloadRefused } from "@/platform/download-refused";
import { openShareSheet } from "@/platform/file-share";
import { DownloadStopped, fileAnew } from "@/screen-kit/files/downloads";
import { safeName } from "@/screen-kit/files/file-names";

const LONGEST = 150;

/** The name of a paper as a file: "Brightwater Cafe - Shopfront - JP1042 - Quote.pdf". */
export function paperFileName(name: string): string {
  const clean = name
    .replace(/[\\/:*?"<>|]+/g, " ")
    .replace(/\s+/g, " ")
    .trim();
  return safeName(`${[...clean].slice(0, LONGEST).join("").trim() || "Zovri"}.pdf`);
}

/**
 * Has the server draw a paper, always anew since it may have changed, and opens the phone's share sheet with it. Fails
 * with words for the user. `priced` papers aren't for everybody.
 */
export async function sharePdf(path: string, name: string, priced: boolean): Promise<void> {
  const fileName = paperFileName(name);
  const token = currentAccessToken();
  const file = await fileAnew({ path }, fileName).catch((error) => {
    if (error instanceof DownloadStopped) return undefined;
    const status = statusOf(error);
    // A sign-in that couldn't be renewed meanwhile isn't over for that.
    const isKept = token !== undefined && token === currentAccessToken();
    throw new Error(problem(status === 401 && isKept ? 503 : status, priced));
  });
  if (file) await openShareSheet(file, fileName, "application/pdf");
}

const statusOf = (error: unknown): number | undefined => (error instanceof DownloadRefused ? error.status : undefined);

function problem(status: number | undefined, priced: boolean): string {
  if (status === 401) return "Please sign in again.";
  if (status === 403 && priced) return "Only people who can see prices can get this one.";
  if (status === 404) return "This job isn't here any more.";
  if (status !== undefined && status >= 400) return "Zovri couldn't make it just now. Try again in a moment.";
  return "Check your signal and try again.";
}
