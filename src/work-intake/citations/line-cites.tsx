import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { CUT_LINE } from "@/platform/cut-line";
import type { CitePlace, LineCite } from "@/records/citations";
import type { ProposalLine } from "@/records/job-proposals";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { CiteTable } from "./cite-table";
import { cameWords, citeColumns, placeIcon, placeWords } from "./cited-places";
import { MarkedText } from "./marked-text";

interface LineCitesProps {
  /** Of the line; without any nothing is drawn. */
  cite?: LineCite[] | null;
  /** Those of the proposal, which the citations point into. */
  places?: CitePlace[] | null;
  /** The margin at its sides. */
  inset?: number;
  /** Whose words stand out in what is quoted. */
  line?: ProposalLine;
}

/** Where a proposed line was found, a line of text for each place. A tap opens all of it. */
export function LineCites({ cite, places, inset = space.lg, line }: LineCitesProps) {
  const theme = useTheme();
  const [isOpen, setIsOpen] = useState(false);
  if (!cite) return null;

  const margin = { paddingHorizontal: inset };
  if (!cite.length)
    return (
      <View style={[styles.block, styles.cite, margin]}>
        <Icon name="alert-circle-outline" size={ICON} color={theme.warning} />
        <Text style={[font.footnote, styles.words, { color: theme.warning }]}>
          Not found in what they sent: check this one
        </Text>
      </View>
    );

  const quotes = cite.map((one) => quoteOf(one, places?.[one.in]));
  return (
    <TapArea
      aria-expanded={isOpen}
      accessibilityLabel={`Where this line came from: ${quotes.map(spoken).join("; ")}`}
      accessibilityHint={isOpen ? "Shows it on one line" : "Shows all of it"}
      onPress={() => setIsOpen(!isOpen)}
      style={[styles.block, margin]}
    >
      {quotes.map((quote, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a line's citations stay where they are, and may say the same
        <View key={index} style={styles.cite}>
          <Icon name={placeIcon(quote.place)} size={ICON} color={theme.faint} />
          <View style={styles.words}>
            <Quoted {...quote} line={line} isOpen={isOpen} />
          </View>
        </View>
      ))}
    </TapArea>
  );
}

/** A citation with its place in words. */
function quoteOf(cite: LineCite, place?: CitePlace) {
  const where = joined([place && placeWords(place), cite.at]);
  return { place, where, came: place && cameWords(place), said: cite.said ?? "", columns: citeColumns(cite) };
}

type Quote = ReturnType<typeof quoteOf>;

const spoken = ({ where, came, said, columns }: Quote): string =>
  joined([where, came, ...(columns?.map(({ cell }) => cell) ?? [said])], ", ");

function Quoted({ place, where, came, said, columns, line, isOpen }: Quote & { line?: ProposalLine; isOpen: boolean }) {
  const theme = useTheme();
  const cameLine = isOpen && came && <Came isAttached={place?.via?.how === "attached"} words={came} />;
  if (isOpen && columns)
    return (
      <>
        {where && <Text style={[font.footnote, { color: theme.text }]}>{where}</Text>}
        {cameLine}
        <CiteTable columns={columns} line={line} />
      </>
    );
  return (
    <>
      <Text numberOfLines={isOpen ? undefined : 1} style={[font.footnote, !isOpen && CUT_LINE, { color: theme.muted }]}>
        {where && <Text style={{ color: theme.text }}>{where}: </Text>}
        {columns ? (
          <MarkedText text={columns.map(({ cell }) => cell).join(" · ")} line={line} onOneLine={!isOpen} />
        ) : (
          <>
            “<MarkedText text={said} line={line} onOneLine={!isOpen} />”
          </>
        )}
      </Text>
      {cameLine}
    </>
  );
}

function Came({ isAttached, words }: { isAttached: boolean; words: string }) {
  const { muted } = useTheme();
  return (
    <View style={styles.came}>
      <Icon name={isAttached ? "attach" : "link"} size={ICON} color={muted} />
      <Text style={[font.footnote, styles.words, { color: muted }]}>{words}</Text>
    </View>
  );
}

const ICON = 15;

const styles = StyleSheet.create({
  block: { gap: space.xs, paddingVertical: space.sm },
  cite: { flexDirection: "row", gap: 6 },
  words: { flex: 1 },
  came: { flexDirection: "row", gap: space.xs, alignItems: "center" },
});
