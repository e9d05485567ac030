/*
 * Lays out a run's outcome in one card: what it said, its warnings, its error and the files it
 * kept. While the run is under way a line says that more will come. The button under an error
 * opens the script's page with the run's id and the error, where they become a request to the
 * chat.
 */
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { ScriptRun } from "@/records/scripts";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { isUnderWay } from "../script-words";
import { errorWords, keptWords } from "./run-words";

/** What a run said, warned of and kept, and why it stopped. */
export function WhatHappened({ run, scriptId }: { run: ScriptRun; scriptId: string }) {
  const theme = useTheme();
  // A run that has only been queued may have none of these, so the lists default to empty.
  const { said = [], warnings = [], error } = run;
  // Kept files don't count as saying something: a run that only kept A.pdf shows the muted
  // sentence and the kept line below it. Warnings and an error do count.
  const hasSaidNothing = !said.length && !warnings.length && !error;
  const muted = [font.callout, { color: theme.muted }];
  const normal = [font.callout, { color: theme.text }];
  return (
    <Section title="What happened" plain>
      <Card>
        {isUnderWay(run) && <Text style={muted}>This fills in when it finishes.</Text>}
        {said.map((words, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a run only adds to them, and may say the same twice
          <Text key={index} style={normal}>{`✓ ${words}`}</Text>
        ))}
        {warnings.map((words, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: as above
          <Text key={index} style={[font.callout, { color: theme.warning }]}>{`Check: ${words}`}</Text>
        ))}
        {!!error && (
          <View style={styles.error}>
            <Text selectable style={[font.callout, { color: theme.danger }]}>
              {errorWords(run)}
            </Text>
            <Button
              label="Ask Zovri to fix this"
              icon="sparkles-outline"
              size="sm"
              onPress={() => openScreen("/scripts/[id]", { id: scriptId, fix: run._id, stopped: error })}
            />
          </View>
        )}
        {!isUnderWay(run) && hasSaidNothing && <Text style={muted}>It finished without saying anything.</Text>}
        {keptWords(run).map((words, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: as above
          <Text key={index} style={normal}>
            {words}
          </Text>
        ))}
      </Card>
    </Section>
  );
}

/**
 * Without `flex-start` the button would stretch across the whole card.
 */
const styles = StyleSheet.create({ error: { gap: space.sm, alignItems: "flex-start" } });
