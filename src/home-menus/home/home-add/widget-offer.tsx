import { useState } from "react";
import { StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { SIZE_NAMES, type WidgetItem, type WidgetSize, widgetItem } from "../home-items";
import type { HOME_WIDGETS } from "../home-widgets";
import { Widget } from "../widgets/widget";

interface WidgetOfferProps {
  widget: (typeof HOME_WIDGETS)[number];
  onAdd: (item: WidgetItem) => void;
}

/** A widget as it would look on Home, in the size that the user picks. */
export function WidgetOffer({ widget: { key, title, about, sizes }, onAdd }: WidgetOfferProps) {
  const theme = useTheme();
  const [size, setSize] = useState(sizes[0] ?? "small");
  return (
    <Card>
      <View>
        <Text style={[font.headline, { color: theme.text }]}>{title}</Text>
        <Text style={[font.subhead, { color: theme.muted }]}>{about}</Text>
      </View>
      {sizes.length > 1 && (
        <SegmentedControl
          options={sizes.map((one) => ({ key: one, label: SIZE_NAMES[one] }))}
          value={size}
          onChange={setSize}
        />
      )}
      <View
        aria-hidden
        importantForAccessibility="no-hide-descendants"
        pointerEvents="none"
        style={[styles.tray, { backgroundColor: theme.input }]}
      >
        <View style={BOXES[size]}>
          <Widget key={size} widget={key} size={size} />
        </View>
      </View>
      <Button label={`Add ${title}`} icon="add" kind="soft" onPress={() => onAdd(widgetItem(key, size))} />
    </Card>
  );
}

/** What is lower than a list's box is cut off. */
const CUT: ViewStyle = { width: "100%", maxHeight: 260, overflow: "hidden" };
const HEIGHT = 182;

const BOXES: Record<WidgetSize, ViewStyle> = {
  small: { width: "50%", maxWidth: 170, height: HEIGHT },
  wide: { width: "100%", height: HEIGHT },
  list: CUT,
  bar: CUT,
};

const styles = StyleSheet.create({
  tray: { alignItems: "center", padding: space.sm, borderRadius: radius.lg },
});
