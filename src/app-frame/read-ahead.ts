import { loadSession } from "./session";
import { readNow } from "./use-rpc";

/** Who the user is, what they may see, how their business works, and what waits for them: every start needs it. */
const FIRST_READS = ["me:get", "orgs:myRole", "orgs:get", "feed:counts"] as const;

/** Asks for it as soon as the sign-in is known, while the first screen is still being put together. */
export async function readAhead(): Promise<void> {
  if (await loadSession()) for (const path of FIRST_READS) readNow(path).catch(() => {});
}
