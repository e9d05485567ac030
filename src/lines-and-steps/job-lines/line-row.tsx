/*
 * Draws one line of a job as a row: its words and amounts, its menu, an offer to save it to its
 * product, and its progress with the next step. The row decides what the role and the state of the
 * line allow, and passes its props on to the part that draws the words. That part also makes up
 * the label a screen reader hears. Pressing the words or the progress does the same thing: it
 * opens the line or, while lines are being picked, ticks it.
 */
import { StyleSheet, Text, View } from "react-native";
import { openLine } from "@/app-frame/opening/open-line";
import type { StoredFile } from "@/records/files";
import { holdOf, holdWords } from "@/records/line-holds";
import { isCancelled, type LineItem, lineNumber, pieces } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import { type Phase, phaseOf } from "@/records/status-words";
import type { RouteStep } from "@/records/steps";
import { FlowingText } from "@/screen-kit/flowing-text";
import { MenuButton } from "@/screen-kit/menu-button";
import { Pill } from "@/screen-kit/pill";
import { TapArea } from "@/screen-kit/tap-area";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits, keepsWidth } from "@/screen-kit/theme-tokens";
import { TickMark } from "@/screen-kit/tick-mark";
import { useLines } from "@/screen-kit/use-lines";
import { money } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { LineProgress } from "../line-progress/line-progress";
import { NextStep } from "../line-progress/next-step";
import type { PartSteps } from "../line-progress/tracks";
import { lineSummary } from "../line-records/line-summary";
import { SaveToProduct } from "../line-records/save-to-product";
import { ArtworkThumbs } from "./artwork-thumbs";

interface LineRowProps {
  line: LineItem;
  /** Whether the user sees prices. */
  prices: boolean;
  /**
   * Asked by field name whether the role sees that field. It rules the amounts, the phase and the
   * next step.
   */
  field: RoleAccess["field"];
  /** Its product has changed since. */
  behind: boolean;
  /** The product that it differs from. */
  differsFrom?: string;
  /** Missing while lines are being picked, and until the role is known. */
  onMenu?: () => Promise<void>;
  /** While lines are being picked. */
  picking?: { picked: boolean; toggle: () => void };
  /** Missing where no progress shows. */
  steps?: RouteStep[];
  /**
   * The steps of the line's parts. They can give the line a track even when it has no current
   * steps of its own.
   */
  parts: PartSteps[];
  artwork: readonly StoredFile[];
  /** Called before the line opens. */
  onOpened: () => void;
}

/** One line of a job: what it is, what it costs, how far it is and what comes next. */
export function LineRow(props: LineRowProps) {
  const { line, field, differsFrom, onMenu, picking, steps, parts, onOpened } = props;
  const { _id: id, name } = line;
  const { card } = useTheme();
  // Needs both a role that sees the status and a line with a phase or stage set; otherwise there
  // is no phase to show.
  const phase = field("status") && (line.phase || line.stage) ? phaseOf(line) : undefined;
  // Archived steps don't count: a line with nothing but those, and no steps in its parts, has no
  // track and shows its phase as a pill among its words instead.
  const hasTrack = steps?.some(({ archived }) => !archived) || parts.some((part) => part.steps.length > 0);
  // A cancelled line is dimmed and offers no next step, but its progress can still be seen and its
  // menu stays, which is where it is brought back.
  const cancelled = isCancelled(line);
  // The callback goes first, so that the hint on opening lines is put away before the screen
  // changes.
  const open = () => {
    onOpened();
    openLine({ id });
  };
  // One handler for the words and the progress, so that a press on either ticks the line while
  // picking and never opens it by mistake.
  const onPress = picking?.toggle ?? open;
  return (
    <View style={[{ backgroundColor: card }, cancelled && styles.cancelled]}>
      <View style={styles.top}>
        <LineWords {...props} phase={hasTrack ? undefined : phase} onPress={onPress} />
        {onMenu && <MenuButton label={`More for ${name}: move, hold up, copy, cancel or remove`} onPress={onMenu} />}
      </View>
      {!!differsFrom && !picking && (
        <View style={styles.differs}>
          <SaveToProduct line={line} product={differsFrom} />
        </View>
      )}
      {steps && hasTrack && (
        <View style={styles.track}>
          <TapArea accessibilityLabel={`Open ${name}`} hitSlop={0} onPress={onPress}>
            <LineProgress steps={steps} parts={parts} quantity={pieces(line)} phase={phase} />
          </TapArea>
          {!picking && !cancelled && field("processes") && (
            <NextStep lineId={id} steps={steps} parts={parts} quantity={pieces(line)} />
          )}
        </View>
      )}
    </View>
  );
}

/**
 * The row hands over its own props as a whole, and adds or replaces only these two.
 */
interface LineWordsProps extends LineRowProps {
  /** Left out where the progress tells it. */
  phase?: Phase;
  /**
   * Chosen by the row: opens the line, or ticks it while lines are being picked.
   */
  onPress: () => void;
}

/**
 * The words double as a checkbox while picking: the role and the tick mark come and go with it.
 */
function LineWords({ line, prices, field, behind, onMenu, picking, artwork, phase, onPress }: LineWordsProps) {
  const { muted, text } = useTheme();
  const limit = useLines();
  const { name, attributes } = line;
  const { code, what, description, fitting } = lineSummary(line, field);
  // Empty unless the user sees prices and the role sees this very field, so a role may get the
  // total without the unit price. The empty text keeps the amount off the row and out of the
  // label.
  const amount = (key: "line_total" | "unit_price") =>
    prices && field(key) ? money(lineNumber(attributes?.[key]), true) : "";
  const total = amount("line_total");
  // Only for more than one piece: a line of 4 shows its total and the price of each, a line of 1
  // just its total.
  const each = pieces(line) > 1 && amount("unit_price");
  const cancelled = isCancelled(line);
  const hold = holdOf(line);
  // A phase that says nothing has started gets no pill, and isn't spoken either.
  const shownPhase = phase?.key === "nothing" ? undefined : phase;
  // The order in which the line is read out, as in "01, Fascia sign, cancelled". The tests find
  // rows by how this begins, so the ID and the name have to stay in front.
  const said = [code, name, cancelled && "cancelled", what, total, hold?.label, shownPhase?.label];
  return (
    <TapBox
      accessibilityLabel={joined(said, ", ")}
      {...(picking && { accessibilityRole: "checkbox", "aria-checked": picking.picked })}
      onPress={onPress}
      style={[styles.words, !onMenu && styles.toTheEdge]}
    >
      {picking && <TickMark on={picking.picked} shape="square" size={24} />}
      <View style={styles.facts}>
        <View style={styles.withAmount}>
          <Text
            numberOfLines={limit(2)}
            style={[font.body, styles.beside, styles.name, { color: text }, cancelled && styles.struck]}
          >
            {!!code && <Text style={{ color: muted }}>{`${code}  `}</Text>}
            {name}
          </Text>
          {!!total && <Text style={[font.body, equalDigits, styles.amount, { color: text }]}>{total}</Text>}
        </View>
        {!!(what || each) && (
          <View style={styles.withAmount}>
            <FlowingText numberOfLines={limit(2)} style={[font.subhead, styles.beside, { color: muted }]}>
              {what}
            </FlowingText>
            {!!each && <Text style={[font.subhead, equalDigits, styles.each, { color: muted }]}>{`${each} each`}</Text>}
          </View>
        )}
        {[description, fitting].map(
          (words) =>
            words && (
              <FlowingText key={words} numberOfLines={limit(2)} style={[font.subhead, { color: muted }]}>
                {words}
              </FlowingText>
            ),
        )}
        {artwork.length > 0 && <ArtworkThumbs files={artwork} />}
        {(hold || shownPhase || behind) && (
          <View style={styles.pills}>
            {hold && <Pill label={holdWords(hold)} tone="warning" icon="pause-circle-outline" whole />}
            {shownPhase && <Pill label={shownPhase.label} color={shownPhase.color} whole />}
            {behind && <Pill label="Product changed" tone="warning" icon="alert-circle-outline" />}
          </View>
        )}
      </View>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  cancelled: { opacity: 0.6 },
  top: { flexDirection: "row" },
  words: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    paddingLeft: space.lg,
    paddingVertical: space.md,
  },
  // Without a menu beside them.
  toTheEdge: { paddingRight: space.lg },
  facts: { flex: 1, gap: 2 },
  // An amount is never cut: where it doesn't fit beside the words on one line, it goes under them.
  withAmount: { flexDirection: "row", flexWrap: "wrap", columnGap: space.md },
  beside: keepsWidth("auto"),
  name: { fontWeight: "600" },
  struck: { textDecorationLine: "line-through" },
  amount: { marginLeft: "auto", fontWeight: "600" },
  each: { marginLeft: "auto" },
  pills: { flexDirection: "row", flexWrap: "wrap", gap: 6, marginTop: 4 },
  differs: { paddingHorizontal: space.lg, paddingBottom: space.md },
  track: { paddingHorizontal: space.lg, paddingBottom: space.md, gap: space.sm },
});
