import { keepPreviousData } from "@tanstack/react-query";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { LineItem } from "@/records/lines";
import type { Product } from "@/records/products";
import { Callout } from "@/screen-kit/callout";
import { Loaded } from "@/screen-kit/loaded";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { changesAsked } from "./apply-to-line";
import type { LineChoice } from "./line-choice";
import { changesInWords, withLabel } from "./line-product-words";

interface WhatChangesProps {
  line: LineItem;
  product: Product;
  label?: string;
  choice: LineChoice;
}

/** What a line takes from a product, and what goes with it. */
export function WhatChanges({ line: { _id: entityId, name }, product, label, choice }: WhatChangesProps) {
  const { text } = useTheme();
  const read = useRpc("products:applyPreview", changesAsked(entityId, product, choice), {
    placeholderData: keepPreviousData,
  });
  return (
    <>
      <Section title="What changes">
        <Loaded read={read}>
          {(preview) => (
            <View style={styles.words}>
              {changesInWords(name, withLabel(product.name, label), preview).map((sentence) => (
                <Text key={sentence} style={[font.callout, { color: text }]}>
                  {sentence}
                </Text>
              ))}
            </View>
          )}
        </Loaded>
      </Section>
      {!!read.data?.lost?.length && (
        <Callout tone="warning" icon="alert-circle-outline" title="This goes">
          {read.data.lost.join("\n")}
        </Callout>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  words: { gap: space.sm, padding: space.lg },
});
