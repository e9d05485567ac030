import { useState } from "react";
import type { Product } from "@/records/products";
import { type ProductForm, startForm } from "./product-form";

/** What each section of the form gets. */
export interface FormPart {
  product: Product;
  form: ProductForm;
  /** Changes the form as it is by then. */
  change: (next: (now: ProductForm) => ProductForm) => void;
}

export function useProductForm(product: Product) {
  const [start] = useState(() => startForm(product));
  const [form, change] = useState(start);
  return { form, change, changed: form !== start };
}
