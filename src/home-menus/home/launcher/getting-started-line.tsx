import type { ReactNode } from "react";
import { StyleSheet, Text } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font } from "@/screen-kit/theme";
import { useGettingStarted } from "../../getting-started/use-getting-started";
import type { HomeInk } from "../use-home-ink";

interface GettingStartedLineProps {
  ink: HomeInk;
  /** Stands there while there is nothing to start with. */
  children: ReactNode;
}

/** The way to the first tasks, under Home's greeting. */
export function GettingStartedLine({ ink, children }: GettingStartedLineProps) {
  const { data: list } = useGettingStarted({ ifShown: true });
  if (!list?.show) return children;
  const words = `${list.done ?? 0} of ${list.total ?? 0} done`;
  return (
    <TapArea
      accessibilityLabel={`Getting started, ${words}`}
      onPress={() => openScreen("/getting-started")}
      style={styles.line}
    >
      <Icon name="compass-outline" size={15} color={ink.text} />
      <Text numberOfLines={1} style={[font.subhead, ink.shadow, styles.words, { color: ink.text }]}>
        {`Start here · ${words}`}
      </Text>
      <Icon name="chevron-forward" size={13} color={ink.text} />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", alignSelf: "flex-start", gap: 5 },
  words: { flexShrink: 1, fontWeight: "600" },
});
