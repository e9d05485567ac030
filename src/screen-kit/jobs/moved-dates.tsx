import { keepPreviousData } from "@tanstack/react-query";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Day } from "@/records/time";
import { fullDay } from "@/screen-kit/days/day-words";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Section } from "../section";
import { font, space, useTheme } from "../theme";

interface MovedDatesProps {
  /** What the new job is made from. */
  from: { entityId: string } | { templateId: string };
  /** The new day of the main date. */
  when?: Day;
}

/** Where each date would be on a job that is made again. */
export function MovedDates({ from, when }: MovedDatesProps) {
  const { text, muted } = useTheme();
  // The old ones stay, faint, while others are worked out: the buttons below mustn't jump away under a thumb.
  const { data, isPlaceholderData } = useRpc("jobs:datesPlan", when ? { ...from, when } : null, {
    placeholderData: keepPreviousData,
  });
  usePushesOn(data?.moved?.length ?? 0);
  if (!when || !data?.days || !data.moved?.length) return null;
  return (
    <Section title="Where the dates go" plain>
      <View style={[styles.dates, isPlaceholderData && styles.old]}>
        {data.moved.map(({ key, label, day, now }) => (
          <View key={key} style={styles.date}>
            <Text style={[font.subhead, styles.label, { color: muted }]}>{label}</Text>
            <View style={styles.days}>
              <Text style={[font.subhead, { color: text }]}>{fullDay(now)}</Text>
              <Text style={[font.footnote, { color: muted }]}>{`(was ${fullDay(day)})`}</Text>
            </View>
          </View>
        ))}
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  dates: { gap: space.sm, paddingHorizontal: space.xs },
  old: { opacity: 0.4 },
  date: { flexDirection: "row", gap: space.sm },
  label: { width: 84 },
  days: { flex: 1, flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: space.xs },
});
