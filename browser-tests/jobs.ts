import type { Person } from "./person";

export const CAFE = "Brightwater Cafe: new shopfront";

/** Finds a job by some words and opens it. */
export async function opensJob({ phone, taps, types }: Person, words: string, job: string): Promise<void> {
  await phone.goto("/jobs");
  await types("Job number, name or customer", words);
  await taps(job);
}

/** Makes a job of a request that came in by e-mail, with the lines that were read from it. */
export async function makesJobOf(request: string, { phone, exactly, sees, taps, until, words }: Person): Promise<void> {
  await phone.goto("/requests");
  await taps(phone.getByRole("button", { name: new RegExp(`^${request}`) }).first());
  const isRead = words(/^\d+ lines from the email$/);
  // A reading that failed would make the job without its lines.
  for (let tries = 0; tries < 10 && !(await isRead.isVisible()); tries += 1) {
    if (await exactly("Cancel").isVisible()) await taps(exactly("Cancel"));
    await taps("Make it a job");
    await sees(isRead.or(words(/You can still make the job/)));
  }
  await until("More of this job", () => taps("Make the job"));
}
