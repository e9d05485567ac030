import { StyleSheet, Text, View } from "react-native";
import { type RouteStep, stepTicked } from "@/records/steps";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { YOU } from "../steps/tick-step";
import { boxLook } from "./box-words";
import { initialsOf } from "./sheet-model";
import { boxWidth, SHEET } from "./sheet-sizes";

interface TickBoxProps {
  step: RouteStep;
  /** Said after the step, for those who can't see which row it is in. */
  lineName: string;
  /** How many the step is for. */
  pieces: number;
  /** It shares its cell with others. */
  isNarrow: boolean;
  onPress: () => void;
}

/** One step on the sheet: a tap ticks it or takes the tick back. */
export function TickBox({ step, lineName, pieces, isNarrow, onPress }: TickBoxProps) {
  const theme = useTheme();
  const now = useNow();
  const { border, count, under, said } = boxLook(step, pieces, now);
  const isDone = stepTicked(step);
  const colour = theme[border];
  return (
    <TapArea
      accessibilityLabel={`${step.name}: ${said}`}
      accessibilityHint={lineName}
      hitSlop={isNarrow ? 0 : 6}
      onPress={onPress}
      style={[styles.place, { width: boxWidth(isNarrow) }]}
    >
      <View style={[styles.box, { borderColor: colour }, isDone && { backgroundColor: colour }]}>
        {isDone && <Icon name="checkmark" size={20} color={theme.card} />}
        {!!count && (
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            style={[font.caption, equalDigits, styles.bold, { color: colour }]}
          >
            {count}
          </Text>
        )}
      </View>
      {isDone && <Under words={shortName(step.doneBy)} colour={theme.text} bold />}
      {isDone && !isNarrow && <Under words={when(step.doneAt, now)} colour={theme.muted} />}
      {!!under && <Under words={under} colour={colour} />}
    </TapArea>
  );
}

const shortName = (doneBy?: string): string => (doneBy === YOU ? YOU : initialsOf(doneBy));

const Under = ({ words, colour, bold }: { words: string; colour: string; bold?: boolean }) =>
  words ? (
    <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.under, bold && styles.bold, { color: colour }]}>
      {words}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  place: { alignSelf: "stretch", alignItems: "center", justifyContent: "center" },
  box: {
    width: SHEET.box,
    height: SHEET.box,
    borderWidth: 2,
    borderRadius: 7,
    alignItems: "center",
    justifyContent: "center",
  },
  under: { fontSize: 11, lineHeight: 14 },
  bold: { fontWeight: "700" },
});
