/*
 * Shows the product list until a product is picked, and then the form for it in the same place.
 * Which of the two is shown hangs on `product` alone, and `onBack` clears it to return to the
 * list.
 */
import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import type { Product } from "@/records/products";
import { NoJob } from "@/screen-kit/jobs/no-job";
import { counted } from "@/words/counted";
import { PickProduct } from "../product-choice/pick-product";
import { FillProduct } from "./fill-product";
import { useAddProduct } from "./use-add-product";

/** Puts a product on a job: which one, and then how. */
export function AddFromProduct() {
  const { jobId = "" } = useLocalSearchParams<{ jobId?: string }>();
  // Kept here and not in the list, so the search is still filled in on return.
  const [typed, setTyped] = useState("");
  const [product, setProduct] = useState<Product>();
  // Made above both steps, so that it outlives a form that is closed for another product. The
  // hooks stand before the early return because React needs them to run in the same order on each
  // render.
  const add = useAddProduct(jobId);
  if (!jobId) return <NoJob />;
  if (product) return <FillProduct product={product} jobId={jobId} add={add} onBack={() => setProduct(undefined)} />;
  return (
    <PickProduct
      typed={typed}
      onType={setTyped}
      onPick={setProduct}
      kitWords={(items) => counted(items, "item")}
      emptyBody="Products are the things you make again and again. Set them up under Products, then add them to a job from here."
    />
  );
}
