import type { ListedScript } from "@/records/scripts";
import type { Instant } from "@/records/time";
import { ago } from "@/screen-kit/words";
import { joined } from "@/words/joined";

export const isForPrintFiles = ({ runsWhen }: Pick<ListedScript, "runsWhen">): boolean => runsWhen === "print_file";

function lastRun({ lastRun }: ListedScript, now: Instant): string {
  if (!lastRun) return "Hasn't run yet";
  return `Last ran ${ago(lastRun.at, now)}${lastRun.status === "failed" ? ": it stopped" : ""}`;
}

/** When a script runs and last did. */
export const standing = (script: ListedScript, now: Instant): string =>
  joined([!isForPrintFiles(script) && script.whenWords, script.changed && "Changed by you", lastRun(script, now)]);
