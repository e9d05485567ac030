import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { ringTitle } from "@/records/ring-view";
import type { Instant } from "@/records/time";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { when } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { callTitle, recentFacts } from "../call-words";
import { isMissed, type PhoneRecent } from "../recents";

/** How far from the left the words of an entry begin. */
export const WORDS_FROM = 56;

export const recentId = (recent: PhoneRecent): string => (recent.kind === "call" ? recent.call : recent.ring)._id;

/** One call, or one time that the assistant rang. */
export function RecentRow({ recent, now }: { recent: PhoneRecent; now: Instant }) {
  const theme = useTheme();
  const lines = useLines();
  const missed = isMissed(recent);
  const title = recent.kind === "call" ? callTitle(recent.call) : ringTitle(recent.ring);
  const facts = recentFacts(recent);
  const time = when(recent.at || undefined, now);
  return (
    <TapBox
      accessibilityLabel={joined([title, facts, time], ", ")}
      onPress={() => openScreen("/phone/call/[id]", { id: recentId(recent), kind: recent.kind })}
      style={styles.row}
    >
      <View style={styles.arrow}>
        <Icon
          name={recent.kind === "call" ? "arrow-up-outline" : "arrow-down-outline"}
          size={18}
          color={missed ? theme.danger : theme.faint}
        />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={lines(1)} style={[font.headline, { color: missed ? theme.danger : theme.text }]}>
          {title}
        </Text>
        <FlowingText numberOfLines={lines(1)} style={[font.subhead, { color: theme.muted }]}>
          {facts}
        </FlowingText>
      </View>
      <View style={styles.end}>
        <Text style={[font.footnote, { color: theme.muted }]}>{time}</Text>
        <Icon name="information-circle-outline" size={22} color={theme.primary} />
      </View>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  row: { ...parts.row, flexDirection: "row", alignItems: "center" },
  arrow: {
    width: WORDS_FROM - parts.row.paddingHorizontal - parts.row.gap,
    alignItems: "center",
    transform: [{ rotate: "45deg" }],
  },
  words: { flex: 1, gap: 1 },
  // Under one another they leave the title its room, also in larger text.
  end: { alignItems: "flex-end", gap: 2 },
});
