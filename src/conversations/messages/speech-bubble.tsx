import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { font, radius, space, useTheme } from "@/screen-kit/theme";

interface SpeechBubbleProps {
  /** The user's own words stand at the right, in the colour for them. */
  mine?: boolean;
  children: ReactNode;
}

/** The frame around a message. Words by themselves go into `Said`. */
export function SpeechBubble({ mine = false, children }: SpeechBubbleProps) {
  const theme = useTheme();
  return (
    <View
      style={[
        styles.bubble,
        mine ? styles.mine : styles.theirs,
        { backgroundColor: mine ? theme.mine : theme.theirs, borderColor: mine ? theme.mine : theme.border },
      ]}
    >
      {children}
    </View>
  );
}

interface SaidProps {
  mine?: boolean;
  children: string;
}

/** What a person has written, in its bubble. */
export function Said({ mine = false, children }: SaidProps) {
  const theme = useTheme();
  return (
    <SpeechBubble mine={mine}>
      <Text selectable style={[font.body, { color: mine ? theme.primaryText : theme.text }]}>
        {children}
      </Text>
    </SpeechBubble>
  );
}

const styles = StyleSheet.create({
  bubble: {
    paddingHorizontal: 14,
    paddingVertical: 9,
    borderRadius: radius.xl,
    borderWidth: StyleSheet.hairlineWidth,
  },
  mine: { alignSelf: "flex-end", maxWidth: "85%", borderBottomRightRadius: radius.sm },
  theirs: { alignSelf: "flex-start", maxWidth: "100%", borderBottomLeftRadius: radius.sm, gap: space.xs },
});
