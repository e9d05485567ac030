import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { type LineItem, lineAttributes } from "@/records/lines";
import { PickField } from "@/screen-kit/choosing/pick-field";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { productOf } from "../line-records/line-summary";
import { SaveToProduct } from "../line-records/save-to-product";
import { differsFromProduct } from "./offer-to-product";

/** What a line is made from; picking another one is a screen of its own. */
export function ProductField({ line }: { line: LineItem }) {
  const { runJobs } = useRole();
  const product = productOf(lineAttributes(line));
  return (
    <PickField
      label="Product"
      value={product}
      placeholder="None. Tap to pick one"
      hint={runJobs && product ? "Tap to change its size or sides, or pick another product." : undefined}
      disabled={!runJobs}
      onPress={() => openScreen("/jobs/line-product", { lineId: line._id })}
    />
  );
}

/** Where a line differs from its product, that can be saved back. */
export function DiffersFromProduct({ line }: { line: LineItem }) {
  const { runJobs } = useRole();
  const asks = runJobs && productOf(lineAttributes(line));
  const { data } = useRpc("products:saveToProductPreview", asks ? { lineId: line._id } : null);
  const differs = differsFromProduct(data);
  usePushesOn(differs);
  return differs ? <SaveToProduct line={line} product={data.productName} /> : null;
}
