import { StyleSheet, Text, View } from "react-native";
import { font, space, useTheme } from "@/screen-kit/theme";
import type { ProductNote } from "./product-notes";

/** Notes one under another, each under whom it is for. */
export function Notes({ notes }: { notes: ProductNote[] }) {
  const { muted, text } = useTheme();
  return (
    <View style={styles.notes}>
      {notes.map((note) => (
        <View key={note.heading}>
          <Text style={[font.footnote, styles.heading, { color: muted }]}>{note.heading}</Text>
          <Text selectable style={[font.callout, { color: text }]}>
            {note.text}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: space.sm },
  heading: { fontWeight: "600" },
});
