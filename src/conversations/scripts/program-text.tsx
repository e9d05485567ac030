/*
 * Shows a script's program in a card, folded away until its button is pressed, and lends its
 * `monospaced` style to the flow chart and the diff. Whether it is open is the component's own
 * state, so it is hidden again after each new mount.
 */
import { useState } from "react";
import { StyleSheet, Text } from "react-native";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { useTheme } from "@/screen-kit/theme";

/** For what has to stand in columns. */
export const monospaced = { fontFamily: "monospace", fontSize: 13, lineHeight: 19 } as const;

/** A script's program, for whoever asks for it. */
export function ProgramText({ code }: { code?: string }) {
  const theme = useTheme();
  const [shown, setShown] = useState(false);
  return (
    <>
      <Button
        label={shown ? "Hide the program" : "Show the program"}
        kind="plain"
        size="sm"
        onPress={() => setShown(!shown)}
      />
      {shown && (
        <Card>
          <Text selectable style={[styles.program, { color: theme.text }]}>
            {code}
          </Text>
        </Card>
      )}
    </>
  );
}

const styles = StyleSheet.create({ program: monospaced });
