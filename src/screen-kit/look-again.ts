import { refreshReads } from "@/app-frame/query-cache";

/** Ends what would be done otherwise than the user has seen it: they are told so, with the screen as it is by now. */
export async function lookAgain(why: string): Promise<never> {
  await refreshReads();
  throw new Error(why);
}
