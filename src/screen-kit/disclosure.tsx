import { type ReactNode, useState } from "react";
import { StyleSheet, Text } from "react-native";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { font, useTheme } from "./theme";
import { thumbHigh } from "./theme-tokens";

interface DisclosureProps {
  /** The link's words while closed. */
  more: string;
  /** While open. */
  less?: string;
  /** What shows while open. A function draws it in both states, for a text that is only cut while closed. */
  children: ReactNode | ((isOpen: boolean) => ReactNode);
  initiallyOpen?: boolean;
}

/** A link that shows or hides what stands above it. */
export function Disclosure({ more, less = "Show less", children, initiallyOpen = false }: DisclosureProps) {
  const { primary } = useTheme();
  const [isOpen, setOpen] = useState(initiallyOpen);
  const words = isOpen ? less : more;
  return (
    <>
      {typeof children === "function" ? children(isOpen) : isOpen && children}
      <TapArea accessibilityLabel={words} aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.link}>
        <Text style={[font.subhead, styles.words, { color: primary }]}>{words}</Text>
        <Icon name={isOpen ? "chevron-up" : "chevron-down"} size={15} color={primary} />
      </TapArea>
    </>
  );
}

const styles = StyleSheet.create({
  link: {
    ...thumbHigh(font.subhead.lineHeight),
    alignSelf: "flex-start",
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
  },
  words: { flexShrink: 1, fontWeight: "600" },
});
