import { isWebLink } from "@/platform/link-kinds";

/** What the 3D page says of the model that was asked for. */
type ArAnswer = { url: string } | { problem: string };

/** The answer in a message of the page's; none while the model is still being made. */
export function readArAnswer(ar: unknown): ArAnswer | undefined {
  if (!ar || ar === "making") return undefined;
  const { url, error } = ar as { url?: unknown; error?: unknown };
  if (typeof url === "string" && isWebLink(url)) return { url };
  return { problem: typeof error === "string" && error ? error : "Try again in a moment." };
}
