import { openScreen } from "@/app-frame/opening/open-screen";
import { saidOf } from "@/app-frame/server/api-error";
import type { UnpricedLine } from "@/records/quotes";
import { ask } from "@/screen-kit/dialogs";

interface Lines {
  jobId: string;
  unpriced?: UnpricedLine[];
  /** What is said with the server's own words. */
  tell?: (says: string) => string;
  /** The user goes to fill in the prices. */
  onFillIn?: () => void;
}

/** How many of the lines AI prices could fill in. */
export function foundPrices(unpriced: UnpricedLine[] = []): string | undefined {
  const found = unpriced.filter(({ ai }) => ai != null).length;
  if (!found) return undefined;
  return `Zovri has a price for ${found === unpriced.length ? "all" : found} of them.`;
}

/**
 * Sends a quote. Where the server refuses since lines have no price, the user says whether it goes all the same. Answers
 * nothing when it doesn't.
 */
export function sendUnlessUnpriced<Sent>(
  send: (unpriced: { unpricedOk?: true }) => Promise<Sent>,
  { jobId, unpriced = [], tell = (says) => says, onFillIn }: Lines,
): Promise<Sent | undefined> {
  return send({}).catch(async (error) => {
    const said = saidOf(error);
    if (!said.includes("no price")) throw error;
    const way = await ask(
      "Some items have no price",
      tell(said),
      { ...(unpriced.length > 0 && { fill: "Fill them in" }), anyway: "Send anyway" },
      { cancelLabel: "Not now" },
    );
    if (way === "anyway") return send({ unpricedOk: true });
    if (way === "fill") {
      onFillIn?.();
      openScreen("/jobs/fill-in", { jobId, only: unpriced.map(({ id }) => id).join(",") });
    }
    return undefined;
  });
}
