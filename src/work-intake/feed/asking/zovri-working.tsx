import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { Chip } from "@/screen-kit/chip";
import { Icon } from "@/screen-kit/icon";
import { font, space, toneColours, useTheme } from "@/screen-kit/theme";
import { GUESS_COLOUR } from "@/screen-kit/theme-tokens";
import { titleOf } from "../feed-kinds";
import { ASK_STATUSES } from "./asks";
import { useFeedReplies } from "./feed-replies";

interface ZovriWorkingProps {
  /** Gets the key of the card. */
  onOpen: (cardKey: string) => void;
}

/** Tells of each card that was asked about how the assistant gets on, the latest question first. */
export function ZovriWorking({ onOpen }: ZovriWorkingProps) {
  const theme = useTheme();
  const replies = useFeedReplies();
  if (!replies?.asked.length) return null;
  const { asked, kept } = replies;
  const latest = new Map(asked.map((ask) => [ask.cardKey, ask]));
  return (
    <View accessibilityLabel="What Zovri is working on" collapsable={false} style={styles.strip}>
      <Icon name="sparkles" size={18} color={GUESS_COLOUR} />
      {[...latest.values()]
        .sort((one, other) => other.at - one.at)
        .map(({ cardKey, status }) => {
          const card = kept.get(cardKey)?.card;
          const title = (card && titleOf(card)) || "A card";
          const { words, tone } = ASK_STATUSES[status];
          const { fg } = toneColours(theme, tone);
          return (
            <Chip
              key={cardKey}
              label={title}
              accessibilityLabel={`${title}: Zovri ${words}`}
              left={
                status === "working" ? (
                  <ActivityIndicator size={14} color={fg} />
                ) : (
                  <Icon name={status === "answered" ? "checkmark" : "alert"} size={14} color={fg} />
                )
              }
              onPress={() => onOpen(cardKey)}
            >
              <Text style={[font.footnote, { color: fg }]}>· {words}</Text>
            </Chip>
          );
        })}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm, paddingBottom: space.md },
});
