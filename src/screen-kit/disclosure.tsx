import { type ReactNode, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { font, space, useTheme } from "./theme";
import { thumbHigh } from "./theme-tokens";

interface DisclosureProps {
  /** The link's words while closed. */
  more: string;
  less?: string;
  initiallyOpen?: boolean;
  children: ReactNode;
}

/** A link that shows or hides what stands above it. */
export function Disclosure({ more, less = "Show less", initiallyOpen = false, children }: DisclosureProps) {
  const theme = useTheme();
  const [open, setOpen] = useState(initiallyOpen);
  const words = open ? less : more;
  return (
    <View style={styles.block}>
      {open && children}
      <TapArea accessibilityLabel={words} aria-expanded={open} onPress={() => setOpen(!open)} style={styles.link}>
        <Text style={[font.subhead, styles.words, { color: theme.primary }]}>{words}</Text>
        <Icon name={open ? "chevron-up" : "chevron-down"} size={15} color={theme.primary} />
      </TapArea>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: space.sm },
  link: {
    ...thumbHigh(font.subhead.lineHeight),
    alignSelf: "flex-start",
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
  },
  words: { flexShrink: 1, fontWeight: "600" },
});
