import type { IconName } from "@/platform/icon-name";
import type { RouteStep } from "@/records/steps";

interface FileLink {
  label: string;
  icon: IconName;
}

/** What the link to a print file says while its proof is out. */
const PROOF_LINKS: Record<string, string> = {
  with_customer: "See the proof",
  changes: "See what they asked for",
};

/** The link that stands in place of "done" at steps which a file finishes. */
export function fileLink({ type, state = "" }: RouteStep): FileLink | undefined {
  if (type === "artwork") return { label: "Add the artwork", icon: "image-outline" };
  if (type === "print_file") return { label: PROOF_LINKS[state] ?? "Add the print file", icon: "document-outline" };
  return undefined;
}
