import { keepPreviousData } from "@tanstack/react-query";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/use-rpc";
import type { Day } from "@/records/time";
import { AndMore, useCapped } from "@/screen-kit/capped-rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { fullDay } from "./copy-words";

/** Where each date of the job would be on its copy. */
export function MovedDates({ jobId, when }: { jobId: string; when?: Day }) {
  const { text, muted } = useTheme();
  // The old ones stay, faint, while others are worked out: the buttons below mustn't jump away under a thumb.
  const { data, isPlaceholderData } = useRpc("jobs:datesPlan", when ? { entityId: jobId, when } : null, {
    placeholderData: keepPreviousData,
  });
  const { shown, extra, showAll } = useCapped(data?.moved ?? [], 12);
  if (!data?.days || shown.length === 0) return null;
  return (
    <Section title="Where the dates go" plain>
      <View style={[styles.dates, isPlaceholderData && styles.old]}>
        {shown.map(({ key, label, day, now }) => (
          <View key={key} style={styles.date}>
            <Text numberOfLines={2} style={[font.subhead, styles.label, { color: muted }]}>
              {label}
            </Text>
            <View style={styles.days}>
              <Text style={[font.subhead, { color: text }]}>{fullDay(now)}</Text>
              <Text style={[font.footnote, { color: muted }]}>{`(was ${fullDay(day)})`}</Text>
            </View>
          </View>
        ))}
        <AndMore count={extra} noun={{ one: "date", many: "dates" }} onPress={showAll} />
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  dates: { gap: space.sm, paddingHorizontal: space.xs },
  old: { opacity: 0.4 },
  date: { flexDirection: "row", gap: space.sm },
  label: { width: 84 },
  days: { flex: 1 },
});
