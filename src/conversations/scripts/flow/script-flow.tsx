import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import type { ScriptFlow } from "@/records/scripts";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { Arrow, type Ran, Steps } from "./steps";

interface ScriptFlowViewProps extends Ran {
  flow?: ScriptFlow;
  isPrintFile: boolean;
  /** The box that says what starts it. */
  trigger: ReactNode;
}

/** What a script does, from what starts it to its end. */
export function ScriptFlowView({ flow = {}, isPrintFile, trigger, ...run }: ScriptFlowViewProps) {
  const theme = useTheme();
  const { problems = [], fits, entry, helpers = [] } = flow;
  const muted = { color: theme.muted };
  const fitted = !fits || !run.ran || [...run.ran].some((line) => line >= fits.line && line <= fits.endLine);
  return (
    <View>
      {problems.map(({ words, line }) => (
        <Text key={`${line} ${words}`} style={[font.subhead, styles.problem, { color: theme.danger }]}>
          {`${words} (line ${line})`}
        </Text>
      ))}
      {trigger}
      {isPrintFile && fits && (
        <>
          <Arrow />
          <View
            style={[
              styles.box,
              { borderColor: theme.primary, backgroundColor: theme.primarySoft },
              !fitted && styles.faded,
            ]}
          >
            <Text style={[font.callout, styles.bold, { color: theme.text }]}>{fits.label}</Text>
            <Text style={[font.footnote, muted]}>If it doesn't fit, the next script down the list is tried.</Text>
            {fits.nodes.length > 0 && <Steps nodes={fits.nodes} {...run} />}
          </View>
        </>
      )}
      {entry && (
        <>
          <Arrow label={isPrintFile ? "It fits, so it makes the print file" : undefined} />
          <Steps nodes={entry.nodes} {...run} />
          <Arrow />
          <Text style={[font.subhead, styles.end, muted]}>Finished</Text>
        </>
      )}
      {helpers.map(({ name, nodes }) => (
        <View key={name} style={[styles.box, styles.apart, { borderColor: theme.border }]}>
          <Text style={[font.callout, styles.bold, { color: theme.text }]}>{`Its own step “${name}”`}</Text>
          <Steps nodes={nodes} {...run} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  problem: { paddingBottom: space.sm },
  box: { gap: space.sm, padding: space.md, borderWidth: 2, borderRadius: radius.lg },
  faded: { opacity: 0.5 },
  bold: { fontWeight: "700" },
  end: { textAlign: "center" },
  apart: { marginTop: space.xl, borderWidth: 1, borderStyle: "dashed" },
});
