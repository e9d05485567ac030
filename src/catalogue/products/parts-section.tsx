import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { str } from "@/records/attributes";
import type { Product } from "@/records/products";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { size } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { Notes } from "./notes";
import { type ListedPart, notesOf, partsOf } from "./product-notes";

/** The parts of a product, or of everything in a kit. */
export function PartsSection({ product }: { product: Product }) {
  const parts = partsOf(product);
  return (
    <Section title="What goes into it">
      {parts.length ? (
        <Rows>
          {parts.map((listed) => (
            <PartRow key={`${listed.item?.key} ${listed.part.key}`} {...listed} />
          ))}
        </Rows>
      ) : (
        <Empty
          icon="construct-outline"
          title="No parts listed"
          body="Parts are set up on the computer, where there's room for their sizes and how it's made."
        />
      )}
    </Section>
  );
}

function PartRow({ part, item }: ListedPart) {
  const { muted } = useTheme();
  const notes = notesOf(part, useRpc("orgs:roles").data);
  const words = str(part.notes);
  const facts = [item?.name, part.quantity && `${inDigits(part.quantity)} ×`, size(part.width_mm, part.height_mm)];
  return (
    <View>
      <Row title={part.name} subtitle={joined(facts)} whole />
      {(words || notes.length > 0) && (
        <View style={styles.notes}>
          {words && <Text style={[font.subhead, { color: muted }]}>{words}</Text>}
          {notes.length > 0 && <Notes notes={notes} />}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: space.sm, paddingHorizontal: space.lg, paddingBottom: space.md },
});
