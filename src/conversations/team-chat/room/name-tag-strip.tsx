import { StyleSheet, Text, View } from "react-native";
import { Announced } from "@/screen-kit/announced";
import { Button } from "@/screen-kit/button";
import { font, space, useTheme } from "@/screen-kit/theme";
import { keepsWidth } from "@/screen-kit/theme-tokens";
import { namesSaid } from "./name-tags";
import type { Composer } from "./use-composer";

/** Offers to tell those whom a message names. */
export function NameTagStrip({ composer: { tags, tag, decline } }: { composer: Composer }) {
  const theme = useTheme();
  if (!tags.length) return null;
  const names = namesSaid(tags);
  return (
    <Announced style={[styles.strip, { backgroundColor: theme.primarySoft }]}>
      <Text style={[font.subhead, styles.words, { color: theme.text }]}>{`Tag ${names}? They'll be told.`}</Text>
      <View style={styles.buttons}>
        <Button size="sm" label={tags.length > 1 ? "Tag them" : `Tag ${names}`} onPress={() => tag(tags)} />
        <Button
          size="sm"
          kind="plain"
          label="No thanks"
          accessibilityLabel="No thanks, don't tag"
          onPress={() => decline(tags)}
        />
      </View>
    </Announced>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
  },
  words: keepsWidth("auto"),
  buttons: { flexDirection: "row", gap: space.sm },
});
