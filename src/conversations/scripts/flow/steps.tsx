/*
 * Draws a script's program as boxes from top to bottom with arrows between them. `Steps` lays out
 * one list of nodes and `Step` draws one box; a node that holds others calls `Steps` again, so the
 * nesting on screen follows the tree. What is known of a run goes down unchanged through each
 * level, and each box holds it against its own line numbers to choose its edge, fading and tick.
 */
import { Fragment } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { ScriptFlowNode } from "@/records/scripts";
import { Icon } from "@/screen-kit/icon";
import { font, radius, space, toneColours, useTheme } from "@/screen-kit/theme";
import { useLines } from "@/screen-kit/use-lines";
import { monospaced } from "../program-text";
import { stepLook } from "./looks";

/** How far a run came. */
export interface Ran {
  /** The lines of the program that ran. */
  ran?: ReadonlySet<number>;
  /** The one on which it stopped. */
  errorLine?: number;
}

/**
 * `run` gathers the props other than `nodes`, so a field added to `Ran` reaches each `Step` from
 * here, but has to be passed on by name where `Step` calls `Steps`.
 */
export const Steps = ({ nodes, ...run }: Ran & { nodes: readonly ScriptFlowNode[] }) => (
  <View>
    {nodes.map((node, index) => (
      <Fragment key={node.id}>
        {index > 0 && <Arrow />}
        <Step node={node} {...run} />
      </Fragment>
    ))}
  </View>
);

/** Leads from one box to the next. */
export function Arrow({ label }: { label?: string }) {
  // `!!label` turns an empty label into false; React Native doesn't take a bare string inside a
  // View.
  const theme = useTheme();
  return (
    <View style={styles.arrow}>
      <View style={[styles.rule, { backgroundColor: theme.border }]} />
      {!!label && <Text style={[font.footnote, { color: theme.muted }]}>{label}</Text>}
      <Icon name="chevron-down" size={14} color={theme.faint} />
    </View>
  );
}

function Step({ node, ran, errorLine }: Ran & { node: ScriptFlowNode }) {
  const theme = useTheme();
  const lines = useLines();
  // Where a node has both, `branches` is drawn and `body` is not. A branch without nodes says
  // "Nothing."
  const { kind, label, note, line, endLine, body, branches } = node;
  const { icon, tone } = stepLook(kind);
  const { fg, bg } = toneColours(theme, tone);
  const hasRun = ran?.has(line);
  const isLeaf = !body && !branches;
  const stoppedHere = isLeaf && errorLine !== undefined && errorLine >= line && errorLine <= endLine;
  // The stop comes first, because the line that failed can also be among those that ran.
  const edge = stoppedHere ? theme.danger : hasRun ? theme.success : theme.border;
  return (
    <View
      style={[
        styles.step,
        { borderColor: edge, backgroundColor: theme.card },
        stoppedHere && styles.stopped,
        !!body && styles.holding,
        hasRun === false && styles.faded,
      ]}
    >
      <View style={styles.head}>
        <View style={[styles.kind, { backgroundColor: bg }]}>
          <Icon name={icon} size={17} color={fg} />
        </View>
        <View style={styles.words}>
          <Text style={[kind === "code" ? monospaced : font.callout, { color: theme.text }]}>{label}</Text>
          {!!note && (
            <Text numberOfLines={lines(2)} style={[font.footnote, { color: theme.muted }]}>
              {note}
            </Text>
          )}
          {stoppedHere && <Text style={[font.footnote, styles.bold, { color: theme.danger }]}>It stopped here.</Text>}
        </View>
        {hasRun && <Icon name="checkmark" size={17} color={theme.success} />}
        <Text style={[font.caption, { color: theme.faint }]}>{line}</Text>
      </View>
      {branches?.map((branch) => (
        <View key={branch.label} style={[styles.branch, { borderColor: theme.warning }]}>
          <Text style={[font.footnote, styles.bold, { color: theme.warning }]}>{branch.label}</Text>
          {branch.nodes.length ? (
            <Steps nodes={branch.nodes} ran={ran} errorLine={errorLine} />
          ) : (
            <Text style={[font.footnote, { color: theme.muted }]}>Nothing.</Text>
          )}
        </View>
      ))}
      {!branches && body && (
        <View style={styles.body}>
          <Steps nodes={body} ran={ran} errorLine={errorLine} />
        </View>
      )}
    </View>
  );
}

/**
 * `stopped` has to follow `step` in the style array: the later border width, 2, replaces the 1.
 */
const styles = StyleSheet.create({
  arrow: { alignItems: "center", paddingVertical: 2 },
  rule: { width: 1, height: 8 },
  step: { gap: space.sm, padding: space.sm, borderWidth: 1, borderRadius: radius.md },
  stopped: { borderWidth: 2 },
  holding: { borderStyle: "dashed" },
  faded: { opacity: 0.5 },
  head: { flexDirection: "row", alignItems: "center", gap: space.sm },
  kind: { width: 30, height: 30, borderRadius: radius.sm + 2, alignItems: "center", justifyContent: "center" },
  words: { flex: 1, gap: 1 },
  bold: { fontWeight: "700" },
  branch: { gap: space.xs, paddingLeft: space.sm, borderLeftWidth: 2 },
  body: { paddingLeft: space.sm },
});
