import { useRpc } from "@/app-frame/reading/use-rpc";
import type { ProductOption } from "@/records/products";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { priceOfValue } from "./product-words";

/** Asks which value of an option it is to be; answers its key, or null when the user backs out. */
export function useChooseValue() {
  const choose = useChooser();
  const seesPrices = useRpc("pricing:mayISee").data === true;
  return ({ name, values }: ProductOption, current?: string): Promise<string | null> =>
    choose({
      title: name,
      options: (values ?? []).map((value) => ({
        key: value.key,
        label: value.label,
        subtitle: seesPrices ? priceOfValue(value) : undefined,
        current: value.key === current,
      })),
    });
}
