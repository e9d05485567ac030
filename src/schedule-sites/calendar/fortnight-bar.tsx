/*
 * Draws the controls that choose which two weeks the calendar shows. It keeps no fortnight of its
 * own: each button hands a new one to `onChange`, and the parent passes the result back in. Every
 * way of moving goes through `fortnightOf`, so the range begins on a Monday.
 */
import type { Dispatch, SetStateAction } from "react";
import { StyleSheet, View } from "react-native";
import { pickDay } from "@/platform/date-dialog";
import { useTextSize } from "@/platform/use-text-size";
import { dayOf, momentAt } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useToday } from "@/screen-kit/use-now";
import { unbroken } from "@/screen-kit/words";
import { type Fortnight, fortnightOf, fortnightWords, weeksLater } from "./fortnight";

/**
 * `onChange` must accept a function too, as a state setter does. The week buttons step from the
 * latest value, so two quick taps move two weeks.
 */
interface FortnightBarProps {
  fortnight: Fortnight;
  onChange: Dispatch<SetStateAction<Fortnight>>;
}

/** Leads a week back or on, or to any other. */
export function FortnightBar({ fortnight, onChange }: FortnightBarProps) {
  // Follows the current day, so the way back appears once a new week begins under an open screen.
  const thisWeek = fortnightOf(useToday());
  const words = fortnightWords(fortnight);
  const { run: jump } = useAction(async () => {
    const day = await pickDay(dayOf(new Date(fortnight.from)));
    // Closing the dialog without a day changes nothing. Picking Thursday 6 March 2031 shows the
    // weeks from Monday 3 March.
    if (day) onChange(fortnightOf(momentAt(day, "00:00")));
  });
  // Made once and placed in one of two spots below. Each date is kept unbroken, so a line can
  // break only around the dash; the split relies on the exact separator that `fortnightWords`
  // writes.
  const dates = (
    <Button
      label={words.split(" – ").map(unbroken).join(" – ")}
      accessibilityLabel={`${words}. Pick a day to jump to`}
      icon="calendar-outline"
      chevron
      kind="secondary"
      size="sm"
      onPress={jump}
    />
  );
  // On a small phone the words beside them would leave the dates room for a letter.
  const haveOwnLine = useTextSize() > 1.3;
  return (
    <View style={styles.bar}>
      {haveOwnLine && dates}
      <View style={styles.controls}>
        <Button
          label="‹ Earlier"
          accessibilityLabel="A week earlier"
          kind="plain"
          size="sm"
          style={styles.step}
          onPress={() => onChange((shown) => weeksLater(shown, -1))}
        />
        {!haveOwnLine && dates}
        <Button
          label="Later ›"
          accessibilityLabel="A week later"
          kind="plain"
          size="sm"
          style={styles.step}
          onPress={() => onChange((shown) => weeksLater(shown, 1))}
        />
      </View>
      {fortnight.from !== thisWeek.from && (
        <Button
          label="Back to this week"
          icon="today-outline"
          kind="plain"
          size="sm"
          onPress={() => onChange(thisWeek)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: space.sm, paddingVertical: space.sm, gap: space.xs },
  controls: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  // With large text the dates take two lines, and these words stay whole.
  step: { flexShrink: 0, paddingHorizontal: space.sm },
});
