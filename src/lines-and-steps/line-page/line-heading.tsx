/*
 * Draws the top of a line's page from the view it is handed: a way back to the whole line when
 * this is a part, then code, name and total, a summary, and at most one pill. The reader's role
 * has a say, through `field` and `prices`, in the summary and the total, and what comes out empty
 * isn't drawn. It keeps no state of its own.
 */
import { StyleSheet, Text, View } from "react-native";
import { openLine } from "@/app-frame/opening/open-line";
import { useRole } from "@/app-frame/roles";
import { holdOf, holdWords } from "@/records/line-holds";
import { isCancelled, lineNumber } from "@/records/lines";
import { Icon } from "@/screen-kit/icon";
import { Pill } from "@/screen-kit/pill";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { money } from "@/screen-kit/words";
import { lineSummary } from "../line-records/line-summary";
import type { LineView } from "../line-records/line-view";

/** Which line or part the page is about, what it costs, and whether anything holds it up. */
export function LineHeading({ view: { line, partOf } }: { view: LineView }) {
  const { muted, primary, text } = useTheme();
  const { field, prices } = useRole();
  const limit = useLines();
  const { code, what } = lineSummary(line, field);
  // Needs both the right to prices and the `unit_price` field. Otherwise it is an empty string,
  // and `!!total` below leaves the amount out.
  const total = prices && field("unit_price") ? money(lineNumber(line.attributes?.line_total), true) : "";
  // Goes before a hold: a cancelled line is struck through and gets its own pill, and a hold that
  // it still has isn't mentioned.
  const cancelled = isCancelled(line);
  const hold = holdOf(line);
  return (
    <View style={styles.heading}>
      {partOf && (
        <TapArea onPress={() => openLine({ id: partOf._id })} style={styles.partOf}>
          <Icon name="return-up-back-outline" size={18} color={primary} />
          <Text style={[font.callout, styles.link, { color: primary }]}>{`Part of ${partOf.name}`}</Text>
        </TapArea>
      )}
      <View style={styles.title}>
        <Text
          accessibilityRole="header"
          numberOfLines={limit(3)}
          style={[font.title, styles.name, { color: text }, cancelled && styles.struck]}
        >
          {!!code && <Text style={{ color: muted }}>{`${code}  `}</Text>}
          {line.name}
        </Text>
        {!!total && <Text style={[font.headline, equalDigits, styles.total, { color: text }]}>{total}</Text>}
      </View>
      {!!what && <Text style={[font.callout, { color: muted }]}>{what}</Text>}
      {cancelled ? (
        <Pill label="Cancelled: nothing more is made for it" icon="close" whole />
      ) : (
        hold && <Pill label={holdWords(hold)} tone="warning" icon="pause" whole />
      )}
    </View>
  );
}

/**
 * The automatic left margin of `total` takes up the free room, so the amount ends at the right
 * edge, whether beside the name or wrapped below it.
 */
const styles = StyleSheet.create({
  heading: { gap: space.xs },
  partOf: { flexDirection: "row", alignItems: "center", gap: space.xs, minHeight: 32 },
  link: { flexShrink: 1, fontWeight: "600" },
  // The amount stands beside a short name and under a long one.
  title: { flexDirection: "row", flexWrap: "wrap", alignItems: "baseline", columnGap: space.md },
  name: { flexShrink: 1 },
  total: { marginLeft: "auto" },
  struck: { textDecorationLine: "line-through" },
});
