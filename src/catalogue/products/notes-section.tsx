import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Product } from "@/records/products";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { Notes } from "./notes";
import { jobNotes } from "./product-notes";

/** What is put on the lines that are made from the product. */
export function NotesSection({ product }: { product: Product }) {
  const { muted, text } = useTheme();
  const { own, ofItems } = jobNotes(product, useRpc("orgs:roles").data);
  if (!own.length && !ofItems.length) return null;
  return (
    <Section title="Notes for the job">
      <View style={styles.notes}>
        {own.length > 0 && <Notes notes={own} />}
        {ofItems.map(({ key, name, notes }) => (
          <View key={key} style={styles.item}>
            <Text style={[font.callout, styles.name, { color: text }]}>{name}</Text>
            <Notes notes={notes} />
          </View>
        ))}
        <Text style={[font.caption, { color: muted }]}>
          Put on the line every time this product goes on a job. Change them on the computer.
        </Text>
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  notes: { padding: space.lg, gap: space.md },
  item: { gap: space.xs },
  name: { fontWeight: "700" },
});
