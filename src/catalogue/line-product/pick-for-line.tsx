import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { type LineItem, lineAttributes } from "@/records/lines";
import type { Product } from "@/records/products";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { PickProduct } from "../product-choice/pick-product";
import { nowWords } from "./line-product-words";
import { type ProductNow, productNow } from "./product-now";

interface PickForLineProps {
  line: LineItem;
  now: ProductNow;
  typed: string;
  onType: (text: string) => void;
  onPick: (product: Product) => void;
}

/** Which product a line is to be; or none. */
export function PickForLine({ line, now, ...picking }: PickForLineProps) {
  return (
    <>
      <Stack.Screen options={{ title: now.id ? "Change product" : "Pick a product" }} />
      <PickProduct
        {...picking}
        nowId={now.id}
        kitWords={(items) => `A kit of ${items}`}
        emptyBody="Products are the things you make again and again. Set them up under Products."
      >
        {!!now.id && <IsProduct line={line} now={now} />}
      </PickProduct>
    </>
  );
}

function IsProduct({ line: { _id: lineId, name }, now }: Pick<PickForLineProps, "line" | "now">) {
  const { muted } = useTheme();
  const leave = useLeaveScreen();
  const { run, busy } = useAction(async () => {
    const isAgreed = await confirm(
      `Take ${now.name ?? "the product"} off this line?`,
      "The line stays just as it is: size, material, steps, parts, artwork and price. It's no longer that product, so Update from product goes.",
      "Take it off",
    );
    if (!isAgreed) return;
    await save("products:unlinkLines", { lineIds: [lineId] }).catch(
      didItLand("entities:getDetail", { entityId: lineId }, ({ entity }) => !productNow(lineAttributes(entity)).id),
    );
    leave();
  });
  return (
    <View style={styles.now}>
      <Text style={[font.callout, { color: muted }]}>{nowWords(name, now)}</Text>
      <Button label="Take the product off" kind="secondary" size="sm" busy={busy} onPress={run} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  now: { gap: space.md, paddingHorizontal: space.lg },
  button: { alignSelf: "flex-start" },
});
