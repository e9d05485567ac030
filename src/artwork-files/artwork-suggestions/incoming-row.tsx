import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import type { ArtworkSuggestion } from "@/records/incoming-artwork";
import { FlowingText } from "@/screen-kit/flowing-text";
import { TapBox } from "@/screen-kit/tap-box";
import { font, useTheme, useTint } from "@/screen-kit/theme";
import { GUESS_COLOUR, parts } from "@/screen-kit/theme-tokens";
import { useNow } from "@/screen-kit/use-now";
import { joined } from "@/words/joined";
import { IncomingMark } from "./incoming-mark";
import { entryWords } from "./suggestion-words";

const ICONS: Record<ArtworkSuggestion["kind"], IconName> = {
  zip: "archive-outline",
  link: "link-outline",
  file: "document-outline",
};

interface IncomingRowProps {
  entry: ArtworkSuggestion;
  /** All around it are for the same line, so that needn't be named. */
  onItsLine?: boolean;
  /** Stands at its end. */
  end?: ReactNode;
  onPress?: () => void;
}

/** One thing that came in, and what it looks like. */
export function IncomingRow({ entry, onItsLine = false, end, onPress }: IncomingRowProps) {
  const { text, muted } = useTheme();
  const { fg: guess } = useTint()(GUESS_COLOUR);
  const { title, reason, source } = entryWords(entry, onItsLine, useNow());
  return (
    <TapBox
      accessibilityLabel={joined([title, reason, source && `from ${source}`], ", ")}
      onPress={onPress}
      style={styles.row}
    >
      <IncomingMark entry={entry} icon={ICONS[entry.kind] ?? ICONS.file} size={48} />
      <View style={styles.words}>
        <Text style={[font.body, styles.title, { color: text }]}>{title}</Text>
        <FlowingText style={[font.subhead, { color: guess }]}>{reason}</FlowingText>
        {!!source && <FlowingText style={[font.footnote, { color: muted }]}>{source}</FlowingText>}
      </View>
      {end}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  row: { ...parts.row, flexDirection: "row", alignItems: "center" },
  words: { flex: 1, minWidth: 0, gap: 2 },
  title: { fontWeight: "500" },
});
