import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { isLiveLine, type LineItem, lineAttributes } from "@/records/lines";
import { isKit, type Product } from "@/records/products";
import { Loaded } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import { ApplyKit } from "./apply-kit";
import { ApplyProduct, type ApplyProductProps } from "./apply-product";
import { PickForLine } from "./pick-for-line";
import { productNow } from "./product-now";

/** Makes a line of a job another product, the same one with other choices, or none. */
export function LineProduct() {
  const { lineId } = useLocalSearchParams<{ lineId?: string }>();
  const read = useRpc("entities:getDetail", lineId ? { entityId: lineId } : null);
  if (!lineId) return <NoLine />;
  return (
    <Loaded read={read} gone={<NoLine />}>
      {({ entity }) => (isLiveLine(entity) ? <ProductOfLine line={entity} /> : <NoLine />)}
    </Loaded>
  );
}

const NoLine = () => (
  <Empty icon="list-outline" title="This line isn't here any more" body="It may have been taken off the job." />
);

function ProductOfLine({ line }: { line: LineItem }) {
  const [typed, setTyped] = useState("");
  const [product, setProduct] = useState<Product>();
  const now = productNow(lineAttributes(line));
  if (!product) return <PickForLine line={line} now={now} typed={typed} onType={setTyped} onPick={setProduct} />;
  return <Apply line={line} now={now} product={product} onPickAnother={() => setProduct(undefined)} />;
}

const Apply = (props: ApplyProductProps) =>
  isKit(props.product) ? (
    <ApplyKit kit={props.product} onPickAnother={props.onPickAnother} />
  ) : (
    <ApplyProduct {...props} />
  );
