import { readNow } from "@/app-frame/reading/use-rpc";
import { isItStillOpen } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { SaveToProductPreview } from "@/records/line-products";
import type { ArgsOf } from "@/server-calls/all-calls";
import { savedInWords } from "./save-words";

type Wanted = Pick<ArgsOf<"products:saveLineToProduct">, "keys" | "others">;

/** Saves what is different on a line to its product, and waits until the user has read what became of it. */
export async function saveLineToProduct(preview: SaveToProductPreview, { keys, others }: Wanted): Promise<void> {
  const { lineId } = preview;
  const saved = await save("products:saveLineToProduct", { lineId, keys, others }).catch(
    // What differs no more may have come onto the line from the product, too.
    isItStillOpen(async () => {
      const now = await readNow("products:saveToProductPreview", { lineId });
      return !!now?.differences.some(({ key }) => keys.includes(key));
    }),
  );
  await new Promise<void>((done) =>
    showAlert(`Saved to ${saved.productName}`, savedInWords(saved), [{ text: "Done", onPress: () => done() }]),
  );
}
