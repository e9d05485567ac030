import { unlessFound } from "@/app-frame/api-error";
import { rpc } from "@/app-frame/server-client";
import { readNow } from "@/app-frame/use-rpc";
import type { Entity } from "@/records/entities";
import type { AppliedLines, LineToApply } from "@/records/line-products";
import { isLiveLine, lineAttributes } from "@/records/lines";

/**
 * Makes lines their products; `before` are the job's lines as they are. When the answer gets lost, the job tells which
 * of them have become theirs.
 */
export const putOnLines = (jobId: string, lines: LineToApply[], before: readonly Entity[]): Promise<AppliedLines> =>
  rpc("mutation", "products:applyToLines", { lines }).catch(
    unlessFound(async () => {
      const telling = lines.filter((line) => !isOn(line, before));
      if (!telling.length) throw new Error("They were that before, so nothing tells.");
      const items = (await readNow("entities:getDetail", { entityId: jobId }))?.items ?? [];
      if (!telling.some((line) => isOn(line, items))) return null;
      const nameOf = ({ lineId }: LineToApply) => items.find(({ _id }) => _id === lineId)?.name ?? "A line";
      return {
        done: lines.filter((line) => isOn(line, items)).map(({ lineId }) => lineId),
        failed: lines
          .filter((line) => !isOn(line, items))
          .map((line) => ({ name: nameOf(line), problem: "It couldn't be changed." })),
        resized: [],
      };
    }),
  );

function isOn({ lineId, productId, variant }: LineToApply, items: readonly Entity[]): boolean {
  const line = items.filter(isLiveLine).find(({ _id }) => _id === lineId);
  const { product_id, variant: now } = line ? lineAttributes(line) : {};
  return product_id === productId && Object.entries(variant).every(([option, value]) => now?.[option] === value);
}

/** Lines that the server left as they are, for an alert. */
export const notChanged = (failed: AppliedLines["failed"]): string[] =>
  failed.length ? [["Not changed:", ...failed.map(({ name, problem }) => `${name}: ${problem}`)].join("\n")] : [];
