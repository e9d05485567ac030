import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRole } from "@/app-frame/roles";
import type { Product } from "@/records/products";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { confirm } from "@/screen-kit/dialogs";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { archiveProduct } from "./change-product";

interface SuggestionProps {
  product: Product;
  onKeep: () => void;
  /** While it is being kept. */
  keeping: boolean;
}

/** Why Zovri has made a product, and whether the business wants it. */
export function Suggestion({ product, onKeep, keeping }: SuggestionProps) {
  const { text, muted } = useTheme();
  const { runJobs } = useRole();
  const archiveAndLeave = useDeleteAndLeave();
  const { run: drop, busy: dropping } = useAction(async () => {
    const message = "Zovri's suggestion goes from your products. Jobs that used it keep it.";
    if (await confirm(`Not needed: ${product.name}?`, message, "Not needed"))
      await archiveAndLeave(() => archiveProduct(product));
  });
  const actions = runJobs && (
    <>
      <Button label="Keep" icon="checkmark" size="sm" busy={keeping} onPress={onKeep} />
      <Button label="Not needed" kind="secondary" size="sm" busy={dropping} onPress={drop} />
    </>
  );
  return (
    <Callout tone="primary" icon="sparkles" title="Suggested by Zovri" actions={actions}>
      <Text style={[font.subhead, { color: text }]}>{product.suggested?.why || "From your jobs"}</Text>
      <Text style={[font.subhead, { color: muted }]}>
        It works like any other product. Keep it to make it one of yours.
      </Text>
      {!!product.like?.length && (
        <View style={styles.like}>
          {product.like.map(({ id, name, by }) => (
            <TextAction
              key={id}
              label={`Looks like ${by ? `${by}'s` : "your"} ${name}`}
              icon="chevron-forward"
              onPress={() => openScreen("/products/[id]", { id })}
            />
          ))}
        </View>
      )}
    </Callout>
  );
}

const styles = StyleSheet.create({
  // A thumb tells them apart.
  like: { gap: space.xl, paddingVertical: space.md },
});
