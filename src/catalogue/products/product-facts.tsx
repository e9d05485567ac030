import { useRole } from "@/app-frame/roles";
import type { Product } from "@/records/products";
import { Fact } from "@/screen-kit/fact";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { money } from "@/screen-kit/words";
import { counted, inDigits } from "@/words/counted";
import { useFolderPicker } from "../folder-shelf/use-folder-picker";
import { editDescription, editName, editPrice } from "./change-product";

interface ProductFactsProps {
  product: Product;
  seesPrices: boolean;
}

export function ProductFacts({ product, seesPrices }: ProductFactsProps) {
  const { _id: id, name, description, folder, usedOn, volumeDiscounts } = product;
  const { runJobs } = useRole();
  usePushesOn(seesPrices);
  const pickFolder = useFolderPicker("products");
  const { run: move } = useAction(() => pickFolder([id], folder));
  const breaks = volumeDiscounts
    ?.map(({ percent, from }) => `${inDigits(percent)}% off from ${inDigits(from)}`)
    .join(", ");
  return (
    <Section title="Product">
      <Rows>
        <Fact label="Name" value={name} onPress={() => editName(product)} />
        <Fact label="Description" value={description} onPress={() => editDescription(product)} />
        {seesPrices && <PriceFact product={product} />}
        {seesPrices && breaks && <Fact label="Cheaper by the many" value={breaks} />}
        <Fact label="Folder" value={folder || "Not in a folder"} onPress={runJobs ? move : undefined} />
        <Fact label="Used on" value={usedOn ? counted(usedOn, "job") : "No jobs yet"} />
      </Rows>
    </Section>
  );
}

/** A price that depends on the choices is set where those are. */
function PriceFact({ product }: { product: Product }) {
  const { price, priceFrom } = product;
  if (priceFrom != null)
    return <Fact label="Price" value={`From ${money(priceFrom, true)} ex GST, by its choices (set on the computer)`} />;
  const words = price == null ? undefined : `${money(price, true)} ex GST`;
  return <Fact label="Price" value={words} onPress={() => editPrice(product)} />;
}
