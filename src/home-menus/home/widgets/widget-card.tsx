import { type ReactNode, use, useState } from "react";
import { ScrollView, StyleSheet, Text, View } from "react-native";
import { Fade } from "@/screen-kit/fade";
import { Icon } from "@/screen-kit/icon";
import { CrashGuard } from "@/screen-kit/page/screen-crash";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme, useTint } from "@/screen-kit/theme";
import { widgetFor } from "../home-widgets";
import { FitContext, LONG_PRESS, useHandOver } from "./widget-fit";

interface WidgetCardProps {
  /** A key of the widgets: its name stands above the rest. */
  widget: string;
  /** What a tap on the name opens. */
  onOpen?: () => void;
  /** Takes the whole frame, which has a height of its own. */
  fill?: boolean;
  children: ReactNode;
}

/** The card that a widget stands on. */
export function WidgetCard({ widget, onOpen, fill = false, children }: WidgetCardProps) {
  const { card, border } = useTheme();
  const { most } = use(FitContext);
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: card, borderColor: border },
        fill ? styles.fill : most !== undefined && { maxHeight: most },
      ]}
    >
      <Heading widget={widget} onOpen={onOpen} />
      <CrashGuard>{!fill && most !== undefined ? <Inside>{children}</Inside> : children}</CrashGuard>
    </View>
  );
}

function Heading({ widget, onOpen }: Pick<WidgetCardProps, "widget" | "onOpen">) {
  const { text, faint } = useTheme();
  const tint = useTint();
  const handOver = useHandOver();
  const about = widgetFor(widget);
  if (!about) return null;
  const { title, icon, colour } = about;
  const words = (
    <>
      <Icon name={icon} size={16} color={tint(colour).fg} />
      <Text
        accessibilityRole={onOpen ? undefined : "header"}
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={0.7}
        maxFontSizeMultiplier={1.15}
        style={[font.subhead, styles.title, { color: text }]}
      >
        {title}
      </Text>
    </>
  );
  if (!onOpen) return <View style={styles.heading}>{words}</View>;
  return (
    <TapArea
      accessibilityLabel={title}
      hitSlop={{ top: 4 }}
      delayLongPress={LONG_PRESS}
      onPress={onOpen}
      {...handOver}
      style={styles.heading}
    >
      {words}
      <Icon name="chevron-forward" size={15} color={faint} />
    </TapArea>
  );
}

/** Scrolls what is higher than the room there is, but not while Home is being arranged. */
export function Inside({ children }: { children: ReactNode }) {
  const { card } = useTheme();
  const { still = false } = use(FitContext);
  const [room, setRoom] = useState(0);
  const [height, setHeight] = useState(0);
  const [scrolled, setScrolled] = useState(0);
  return (
    <View style={styles.inside}>
      <ScrollView
        nestedScrollEnabled
        scrollEnabled={!still}
        showsVerticalScrollIndicator={!still}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y)}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
        onContentSizeChange={(_width, whole) => setHeight(whole)}
        style={styles.inside}
      >
        {children}
      </ScrollView>
      {height - scrolled - room > BARELY && <Fade edge="bottom" color={card} />}
    </View>
  );
}

/** So little below the edge is no more than a margin. */
const BARELY = 8;

const styles = StyleSheet.create({
  card: { borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.xl, overflow: "hidden" },
  fill: { flex: 1 },
  heading: {
    minHeight: 40,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingLeft: space.md + 2,
    paddingRight: space.md,
  },
  title: { flex: 1, fontWeight: "700" },
  inside: { flexGrow: 0, flexShrink: 1 },
});
