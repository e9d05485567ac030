import { readNow } from "@/app-frame/reading/use-rpc";

/** What a code on a job sheet stands for. */
type ScannedCode = { kind: "job" | "line"; id: string } | { kind: "number"; text: string };

const ID = /^[a-z0-9_-]{1,80}$/i;
const LONGEST_NUMBER = 40;

/** Reads a code, or what somebody has typed in its place. Nothing when it is neither a number nor one of our links. */
export function readScannedCode(text: string): ScannedCode | undefined {
  const clean = text.replace(/\p{Cc}/gu, "").trim();
  if (/^https?:\/\//i.test(clean)) return readLink(clean);
  return clean && clean.length <= LONGEST_NUMBER ? { kind: "number", text: clean } : undefined;
}

function readLink(address: string): ScannedCode | undefined {
  const path = URL.canParse(address) ? new URL(address).pathname : "";
  const [, job] = /^\/app\/scan\/job\/([^/]+)\/?$/.exec(path) ?? [];
  const [, line] = /^\/app\/scan\/([^/]+)\/?$/.exec(path) ?? [];
  const id = decoded(job ?? (line === "job" ? "" : line));
  return ID.test(id) ? { kind: job ? "job" : "line", id } : undefined;
}

function decoded(segment = ""): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return "";
  }
}

/** "JP1040", "# JP 1040", "1040-01". */
const JOB_CODES = [/^#?\s*[a-z]{0,2}[\s-]*\d{3,6}$/i, /^\d{1,4}[-/]\d{2}$/];

/** Whether what the camera has read is worth looking up: anything may lie before it. */
export function looksLikeJobCode(text: string): boolean {
  const code = readScannedCode(text);
  if (code?.kind !== "number") return code !== undefined;
  return JOB_CODES.some((pattern) => pattern.test(code.text));
}

/** What a code leads to: a job, a line, a number without a job, or nothing of ours. */
export type ScanAnswer = { job: string } | { line: string } | { noJob: string } | { notOurs: string };

/** Fails when the server can't be asked. */
export async function answerScan(text: string, typed = false): Promise<ScanAnswer> {
  const code = readScannedCode(text);
  if (!code || (!typed && !looksLikeJobCode(text))) return { notOurs: text.trim().slice(0, LONGEST_NUMBER) };
  if (code.kind === "line") return { line: code.id };
  const number = code.kind === "number" ? code.text : "";
  const found = await readNow("numbers:find", { text: number || text.trim() });
  return found ? { job: found.entityId } : { noJob: number };
}
