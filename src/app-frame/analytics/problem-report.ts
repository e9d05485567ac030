/** What a failure tells the analytics service, and the name it is filed under when our own side broke. */
interface ProblemReport {
  message: string;
  status?: number;
  issueName?: string;
}

const ALREADY_TOLD = /we've been told/i;

export function problemReport(kind: string, error: unknown): ProblemReport {
  const message = (error instanceof Error ? error.message : String(error)).slice(0, 300);
  const status = statusOf(error);
  if (status === undefined) return { message };
  if (status < 500 || ALREADY_TOLD.test(message)) return { message, status };
  return { message, status, issueName: issueName(`${kind} (${status})`, message) };
}

/** "Phone app · Save didn't work (503): The printer list is busy" */
export const issueName = (what: string, message: string) => `Phone app · ${what}: ${firstLine(message).slice(0, 120)}`;

const firstLine = (text: string) => text.split(/\r?\n/, 1).join();

function statusOf(error: unknown): number | undefined {
  const status = typeof error === "object" && error && "status" in error ? error.status : undefined;
  return typeof status === "number" ? status : undefined;
}
