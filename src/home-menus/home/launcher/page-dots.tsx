import { StyleSheet, View } from "react-native";
import { Dot } from "@/screen-kit/dot";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { useTheme } from "@/screen-kit/theme";
import type { HomeInk } from "../use-home-ink";
import { TopButton } from "./top-button";

interface PageDotsProps {
  count: number;
  /** The page in front; the alerts come behind the last one. */
  shown: number;
  onPick: (page: number) => void;
  ink: HomeInk;
  /** While Home is being arranged, there are ways to add and remove pages in place of the alerts. */
  arranging?: { page: number; onAdd: () => void; onRemove: () => void };
}

export function PageDots({ count, shown, onPick, ink, arranging }: PageDotsProps) {
  const { faint } = useTheme();
  const dim = ink.statusBar === "light" ? "rgba(255, 255, 255, 0.4)" : faint;
  const colourOf = (index: number) => (index === shown ? ink.text : dim);
  return (
    <View style={styles.row}>
      <View style={styles.dots}>
        {Array.from({ length: count }, (_, index) => (
          <TapArea
            // biome-ignore lint/suspicious/noArrayIndexKey: pages have nothing else to go by
            key={index}
            accessibilityLabel={`Page ${index + 1} of ${count}`}
            aria-selected={index === shown}
            hitSlop={{ top: 14, bottom: 14 }}
            onPress={() => onPick(index)}
            style={styles.place}
          >
            <Dot color={colourOf(index)} size={8} />
          </TapArea>
        ))}
      </View>
      {arranging ? (
        <>
          <TopButton small icon="add" label="Page" said="Add a page" ink={ink} onPress={arranging.onAdd} />
          {count > 1 && (
            <TopButton
              small
              icon="trash-outline"
              label="Remove page"
              said={`Remove page ${arranging.page + 1}`}
              ink={ink}
              onPress={arranging.onRemove}
            />
          )}
        </>
      ) : (
        <TapArea
          accessibilityLabel="Alerts"
          aria-selected={shown === count}
          hitSlop={{ top: 14, bottom: 14, left: 4, right: 14 }}
          onPress={() => onPick(count)}
        >
          <Icon name="notifications" size={11} color={colourOf(count)} />
        </TapArea>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // As high with buttons as without: pages that got lower would move things on from under the finger.
  row: { height: 32, flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 4 },
  // Many pages draw closer together, so that the buttons beside them keep their words.
  dots: { flexShrink: 1, flexDirection: "row" },
  place: { width: 16, flexShrink: 1, alignItems: "center" },
});
