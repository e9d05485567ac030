import type { Person } from "./person";

export const CAFE = "Brightwater Cafe: new shopfront";

/** Finds a job by some words and opens it. */
export async function opensJob({ phone, taps, types }: Person, words: string, job: string): Promise<void> {
  await phone.goto("/jobs");
  await types("Job number, name or customer", words);
  await taps(job);
}
