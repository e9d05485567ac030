const MONEY_TOKEN = /<@money:([A-Za-z0-9_-]+)>/g;

/** Takes the places of money cards out of a message, and tells which jobs they are for. */
export function splitMoney(text: string): { text: string; jobIds: string[] } {
  const jobIds = [...text.matchAll(MONEY_TOKEN)].map(([, jobId = ""]) => jobId);
  return {
    text: text
      .replace(MONEY_TOKEN, "")
      .replace(/[ \t]+\n/g, "\n")
      .trim(),
    jobIds,
  };
}
