import { ScrollView, StyleSheet, Text, View } from "react-native";
import type { MentionItem } from "@/records/mentions";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import type { Mentions } from "./use-mentions";

/** The records that an "@" may mean, right above the composer. */
export function MentionList({ at: { offered, pick } }: { at: Pick<Mentions, "offered" | "pick"> }) {
  const theme = useTheme();
  if (!offered) return null;
  const { list, recent, loading } = offered;
  const frame = [styles.panel, { backgroundColor: theme.card, borderColor: theme.border }];
  const small = [font.footnote, styles.head, { color: theme.muted }];
  if (!list.length)
    return recent && !loading ? (
      <View style={frame}>
        <Text style={small}>Type a name to find a job, customer, person or product</Text>
      </View>
    ) : null;
  return (
    <View style={frame}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <Text style={small}>{recent ? "Opened lately, or type to search" : "Matching"}</Text>
        {list.map((item) => (
          <Offer key={`${item.kind}:${item.id}`} item={item} onPick={() => pick(item)} />
        ))}
      </ScrollView>
    </View>
  );
}

function Offer({ item: { label, hint }, onPick }: { item: MentionItem; onPick: () => void }) {
  const theme = useTheme();
  return (
    <TapBox accessibilityLabel={`Name ${label}`} onPress={onPick} style={styles.offer}>
      <Text numberOfLines={1} style={[font.callout, styles.label, { color: theme.text }]}>
        {label}
      </Text>
      {!!hint && (
        <Text numberOfLines={1} style={[font.footnote, styles.hint, { color: theme.muted }]}>
          {hint}
        </Text>
      )}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  panel: { maxHeight: 240, borderTopWidth: StyleSheet.hairlineWidth },
  head: { paddingHorizontal: space.lg, paddingVertical: space.sm },
  offer: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    minHeight: 44,
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
  },
  label: { flexGrow: 1, flexShrink: 1, fontWeight: "500" },
  // Of a job's hint, the name gets all but the room for the code.
  hint: { flexShrink: 1000, minWidth: "27%", maxWidth: "50%", textAlign: "right" },
});
