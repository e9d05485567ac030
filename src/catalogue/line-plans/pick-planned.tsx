import { StyleSheet, Text, View } from "react-native";
import { isKit, type Product } from "@/records/products";
import { Button } from "@/screen-kit/button";
import { CappedRows } from "@/screen-kit/lists/capped-rows";
import { search } from "@/screen-kit/lists/list-search";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";

interface PickPlannedProps {
  products: Product[];
  typed: string;
  onType: (text: string) => void;
  onPick: (product: Product) => void;
  onBack: () => void;
}

/** Which product lines are to be. */
export function PickPlanned({ products, typed, onType, onPick, onBack }: PickPlannedProps) {
  const { muted } = useTheme();
  const words = useTypingPause(typed.trim());
  const found = search(products, words, ({ name, description }) => [name, description]);
  return (
    <View style={styles.screen}>
      <SearchField value={typed} onChangeText={onType} placeholder="Search products" found={found.length} />
      <Page>
        {found.length ? (
          <Section>
            <CappedRows
              // Another search begins with its first rows again.
              key={words}
              list={found}
              max={60}
              noun={{ one: "product", many: "products" }}
              rowKey={({ _id }) => _id}
              render={(product) => (
                <Row title={product.name} subtitle={aboutProduct(product)} onPress={() => onPick(product)} />
              )}
            />
          </Section>
        ) : (
          <Text style={[font.callout, styles.none, { color: muted }]}>No product by that name.</Text>
        )}
        <Button label="Back to the lines" kind="secondary" onPress={onBack} />
      </Page>
    </View>
  );
}

/** What is chosen on it, or else what it is made of. */
function aboutProduct(product: Product): string {
  const { items = [], options = [], parts = [] } = product;
  if (isKit(product)) return `A kit of ${items.length}: put on from the website`;
  return (options.length ? options : parts).map(({ name }) => name).join(", ");
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: space.md },
  none: { textAlign: "center" },
});
