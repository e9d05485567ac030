import { Pressable, StyleSheet } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { radius } from "@/screen-kit/theme";
import type { HomeItem } from "../home-items";
import { flows, type HomeMetrics } from "../page-layout";

interface CornerProps {
  icon: "remove" | "resize";
  label: string;
  onPress: () => void;
  item: HomeItem;
  metrics: HomeMetrics;
}

/** A button at a corner of what is being arranged: at the left it takes off, at the right it changes the size. */
export function Corner({ icon, label, onPress, item, metrics: { inset } }: CornerProps) {
  // Beside the picture itself, and not the room around it.
  const side = item.kind === "app" ? inset - 10 : flows(item) ? -8 : inset - 8;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={10}
      onPress={onPress}
      style={({ pressed }) => [
        styles.corner,
        { top: flows(item) ? -8 : -2 },
        icon === "remove" ? { left: side } : { right: side },
        { backgroundColor: pressed ? "#4B5563" : "#6B7280" },
      ]}
    >
      <Icon name={icon} size={icon === "remove" ? 18 : 14} color="#FFFFFF" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  corner: {
    position: "absolute",
    width: 26,
    height: 26,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1.5,
    borderColor: "#FFFFFF",
    borderRadius: radius.pill,
  },
});
