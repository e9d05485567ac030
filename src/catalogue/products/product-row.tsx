import { openScreen } from "@/app-frame/opening/open-screen";
import type { Product } from "@/records/products";
import { Row } from "@/screen-kit/row";
import { useAction } from "@/screen-kit/use-action";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { SuggestedPill } from "../folder-shelf/suggested-pill";
import { ProductThumb } from "../product-choice/product-thumb";
import { priceOf } from "../product-choice/product-words";

interface ProductRowProps {
  product: Product;
  seesPrices: boolean;
  isSearch: boolean;
  /** Missing for those who don't look after the folders. */
  onMove?: () => Promise<void>;
}

export function ProductRow({ product, seesPrices, isSearch, onMove }: ProductRowProps) {
  const { _id: id, name, suggested } = product;
  const { run: move } = useAction(async () => onMove?.());
  return (
    <Row
      whole
      title={name}
      subtitle={productFacts(product, seesPrices, isSearch)}
      left={<ProductThumb product={product} />}
      right={suggested && <SuggestedPill />}
      rightLabel={suggested ? "Suggested by Zovri" : undefined}
      onPress={() => openScreen("/products/[id]", { id })}
      onLongPress={onMove && (() => move())}
      holdLabel="Move to folder"
    />
  );
}

/** "in Boards · 2 parts · $38.00 · on 3 jobs"; the folder only while searching. */
export function productFacts(product: Product, seesPrices: boolean, isSearch: boolean): string {
  const { folder, parts, usedOn } = product;
  const facts = [
    isSearch && folder && `in ${folder}`,
    parts?.length && counted(parts.length, "part"),
    seesPrices && priceOf(product),
    usedOn && `on ${counted(usedOn, "job")}`,
  ];
  return joined(facts);
}
