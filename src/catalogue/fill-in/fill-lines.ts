import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { unlessSavedIn } from "@/app-frame/unless-saved-in";
import { readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import { aiPriceOf, waitingForReview } from "@/records/ai-prices";
import type { Entity } from "@/records/entities";
import type { LineToApply } from "@/records/line-products";
import type { LineAttributes } from "@/records/lines";
import { notChanged, putOnLines } from "../line-plans/put-on-lines";
import type { WaitingLine } from "./to-fill-in";

/**
 * Makes lines their products, then puts AI prices on lines, and tells which of them couldn't be changed. What a colleague
 * has done with a line since the screen was opened stays, and what an earlier try has done isn't done again.
 */
export async function fillLines(jobId: string, lines: LineToApply[], prices: readonly WaitingLine[]): Promise<void> {
  const items = (await readNow("entities:getDetail", { entityId: jobId }))?.items ?? [];
  const problems = lines.length ? await putProducts(jobId, lines, items) : [];
  for (const price of prices) {
    const line = items.find(({ _id }) => _id === price.id);
    problems.push(...(await putPrice(price, line?.attributes)));
  }
  await refreshReads();
  if (problems.length) showAlert("Some lines weren't changed", problems.join("\n\n"));
}

async function putProducts(jobId: string, lines: LineToApply[], items: readonly Entity[]): Promise<string[]> {
  const lineOf = ({ lineId }: LineToApply) => items.find(({ _id }) => _id === lineId);
  const productNow = (wanted: LineToApply) => lineOf(wanted)?.attributes?.product_id;
  const open = lines.filter((wanted) => !productNow(wanted));
  const taken = lines
    .filter((wanted) => productNow(wanted) && productNow(wanted) !== wanted.productId)
    .map((wanted) => ({ name: lineOf(wanted)?.name ?? "A line", problem: "It has another product by now." }));
  const { failed } = open.length ? await putOnLines(jobId, open, items) : { failed: [] };
  return notChanged([...taken, ...failed]);
}

async function putPrice({ id, name, now, ai }: WaitingLine, attributes?: LineAttributes): Promise<string[]> {
  if (aiPriceOf(attributes)?.applied) return [];
  const waiting = waitingForReview(attributes);
  if (waiting?.now !== now || waiting?.ai.total !== ai.total) return [`${name}: Its price has changed since.`];
  return rpc("mutation", "aiPrices:use", { lineId: id })
    .catch(unlessSavedIn(id, ({ entity }) => aiPriceOf(entity.attributes)?.applied === true))
    .then(
      () => [],
      (error) => [`${name}: ${error instanceof Error ? error.message : "couldn't be changed"}`],
    );
}
