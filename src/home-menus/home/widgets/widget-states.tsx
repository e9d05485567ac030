import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { useFailure } from "@/screen-kit/loaded";
import { font, space, useTheme } from "@/screen-kit/theme";

interface ReadProps<Answer> {
  /** As `useRpc` gives it. */
  read: Parameters<typeof useFailure>[0] & { data: Answer | undefined };
  children: (answer: NonNullable<Answer>) => ReactNode;
}

/** What a widget has read; until then, that it is on its way or has failed. */
export function WidgetRead<Answer>({ read, children }: ReadProps<Answer>) {
  const failure = useFailure(read);
  if (read.data != null) return children(read.data);
  return failure || read.data === null ? <CouldNotLoad /> : <Waiting />;
}

function Waiting() {
  const { muted } = useTheme();
  return (
    <View style={styles.middle}>
      <ActivityIndicator color={muted} accessibilityLabel="Loading" />
    </View>
  );
}

export function CouldNotLoad() {
  const { muted } = useTheme();
  return (
    <View style={styles.middle}>
      <Text maxFontSizeMultiplier={1.3} style={[font.footnote, styles.centred, { color: muted }]}>
        Couldn't load this. Pull down to try again.
      </Text>
    </View>
  );
}

/** The one line of a widget that has nothing to show. */
export function Quiet({ words }: { words: string }) {
  const { muted } = useTheme();
  return <Text style={[font.subhead, styles.quiet, { color: muted }]}>{words}</Text>;
}

const styles = StyleSheet.create({
  middle: {
    flexGrow: 1,
    minHeight: 56,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: space.md,
    paddingBottom: space.md,
  },
  centred: { textAlign: "center" },
  quiet: { paddingHorizontal: space.md + 2, paddingTop: 2, paddingBottom: space.lg },
});
