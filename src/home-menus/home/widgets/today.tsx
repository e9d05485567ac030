import { endOfDay } from "date-fns/endOfDay";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { withDaysAround } from "@/records/kept-days";
import type { Instant } from "@/records/time";
import { FlowingText } from "@/screen-kit/flowing-text";
import { useFailure } from "@/screen-kit/loaded";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useToday } from "@/screen-kit/use-now";
import { dateAs } from "@/screen-kit/words";
import type { WidgetSize } from "../home-items";
import { openBarScreen } from "./open-bar-screen";
import { todayEntries } from "./today-entries";
import { Inside, WidgetCard } from "./widget-card";
import { CouldNotLoad } from "./widget-states";

/** The date, and what is on. */
export const TodayWidget = ({ size }: { size: WidgetSize }) => (
  <WidgetCard widget="today" onOpen={() => openBarScreen("calendar")} fill>
    <Today isWide={size === "wide"} />
  </WidgetCard>
);

function Today({ isWide }: { isWide: boolean }) {
  const { muted } = useTheme();
  const today = useToday();
  const span = { from: today, to: endOfDay(today).getTime() };
  const events = useRpc("calendar:listRange", { ...span, limit: 50 });
  const installs = useRpc("lineInstalls:range", { ...withDaysAround(span), everyJob: true });
  const failures = [useFailure(events), useFailure(installs)];
  const answers = [events.data, installs.data];
  const entries = todayEntries(events.data ?? [], installs.data ?? [], today);
  return (
    <View style={[styles.body, isWide && styles.wide]}>
      <DateBlock today={today} isWide={isWide} />
      <View style={styles.entries}>
        {entries.length > 0 ? (
          <Inside>
            {entries.map(({ key, title, words }) => (
              <Entry key={key} title={title} words={words} />
            ))}
          </Inside>
        ) : failures.some(Boolean) || answers.some((answer) => answer === null) ? (
          <CouldNotLoad />
        ) : answers.includes(undefined) ? null : (
          <Text maxFontSizeMultiplier={1.2} style={[font.footnote, { color: muted }]}>
            Nothing on today
          </Text>
        )}
      </View>
    </View>
  );
}

function DateBlock({ today, isWide }: { today: Instant; isWide: boolean }) {
  const { text, muted, danger } = useTheme();
  return (
    <View accessible accessibilityLabel={dateAs(today, "EEEE d MMMM")}>
      <Text numberOfLines={1} maxFontSizeMultiplier={1} style={[styles.weekday, { color: danger }]}>
        {dateAs(today, "EEEE").toUpperCase()}
      </Text>
      <View style={!isWide && styles.beside}>
        <Text maxFontSizeMultiplier={1} style={[styles.number, { color: text }]}>
          {dateAs(today, "d")}
        </Text>
        <Text numberOfLines={1} maxFontSizeMultiplier={1} style={[font.footnote, { color: muted }]}>
          {dateAs(today, "MMMM")}
        </Text>
      </View>
    </View>
  );
}

function Entry({ title, words }: { title: string; words: string }) {
  const { text, muted, primary } = useTheme();
  return (
    <View accessible accessibilityLabel={`${title}, ${words}`} style={styles.entry}>
      <View style={[styles.accent, { backgroundColor: primary }]} />
      <View style={styles.words}>
        <Text numberOfLines={1} maxFontSizeMultiplier={1.2} style={[font.footnote, styles.title, { color: text }]}>
          {title}
        </Text>
        <FlowingText numberOfLines={1} maxFontSizeMultiplier={1.2} style={[font.caption, { color: muted }]}>
          {words}
        </FlowingText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, gap: space.sm, paddingHorizontal: space.md + 2, paddingBottom: space.md },
  wide: { flexDirection: "row", gap: space.lg },
  beside: { flexDirection: "row", alignItems: "baseline", gap: space.sm },
  number: { fontSize: 40, lineHeight: 44, fontWeight: "700", letterSpacing: -1 },
  weekday: { fontSize: 12, lineHeight: 16, fontWeight: "800", letterSpacing: 0.3 },
  entries: { flex: 1 },
  entry: { flexDirection: "row", gap: space.sm, paddingBottom: space.sm },
  accent: { width: 3, borderRadius: 2 },
  words: { flex: 1 },
  title: { fontWeight: "600" },
});
