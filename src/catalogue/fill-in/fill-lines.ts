import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { unlessSavedIn } from "@/app-frame/unless-saved-in";
import { readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import { aiPriceOf } from "@/records/ai-prices";
import type { LineToApply } from "@/records/line-products";
import { notChanged, putOnLines } from "../line-plans/put-on-lines";
import type { WaitingLine } from "./to-fill-in";

/** Makes lines their products, then puts AI prices on lines, and tells which of them couldn't be changed. */
export async function fillLines(jobId: string, lines: LineToApply[], prices: readonly WaitingLine[]): Promise<void> {
  const problems = lines.length ? await putProducts(jobId, lines) : [];
  for (const price of prices) problems.push(...(await putPrice(price)));
  await refreshReads();
  if (problems.length) showAlert("Some lines weren't changed", problems.join("\n\n"));
}

/** A line that has become a product since the screen was opened stays that; an earlier try may have done it, too. */
async function putProducts(jobId: string, lines: LineToApply[]): Promise<string[]> {
  const items = (await readNow("entities:getDetail", { entityId: jobId }))?.items ?? [];
  const withLine = lines.map((wanted) => ({ wanted, line: items.find(({ _id }) => _id === wanted.lineId) }));
  const open = withLine.filter(({ line }) => !line?.attributes?.product_id).map(({ wanted }) => wanted);
  const taken = withLine.flatMap(({ wanted, line }) => {
    const productId = line?.attributes?.product_id;
    return line && productId && productId !== wanted.productId ? line : [];
  });
  const { failed } = open.length ? await putOnLines(jobId, open, items) : { failed: [] };
  return notChanged([...taken.map(({ name }) => ({ name, problem: "It has another product by now." })), ...failed]);
}

const putPrice = ({ id, name }: WaitingLine): Promise<string[]> =>
  rpc("mutation", "aiPrices:use", { lineId: id })
    .catch(unlessSavedIn(id, ({ entity }) => aiPriceOf(entity.attributes)?.applied === true))
    .then(
      () => [],
      (error) => [`${name}: ${error instanceof Error ? error.message : "couldn't be changed"}`],
    );
