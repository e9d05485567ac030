import { StyleSheet, Text, View } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { font, space } from "@/screen-kit/theme";
import { GUTTER } from "../page-layout";
import type { HomeInk } from "../use-home-ink";
import { TopButton } from "./top-button";

/** Stands over the pages while none of them has anything. Without `onAdd`, nothing can be put there yet. */
export function EmptyHome({ ink, onAdd }: { ink: HomeInk; onAdd?: () => void }) {
  return (
    <View pointerEvents="box-none" style={[styles.empty, styles.home]}>
      <Icon name="apps-outline" size={40} color={ink.soft} />
      <Text style={[font.headline, ink.shadow, { color: ink.text }]}>Nothing on Home yet</Text>
      <Text style={[font.callout, ink.shadow, styles.words, { color: ink.soft }]}>
        Put the apps you use and the widgets you want here. Everything is still under More.
      </Text>
      {onAdd && <TopButton strong icon="add" label="Add" ink={ink} onPress={onAdd} />}
    </View>
  );
}

export const EmptyPage = ({ ink }: { ink: HomeInk }) => (
  <View style={[styles.empty, styles.page]}>
    <Icon name="apps-outline" size={34} color={ink.soft} />
    <Text style={[font.callout, ink.shadow, styles.words, { color: ink.soft }]}>
      An empty page. Drag something here from the side of the next page over, or tap Add.
    </Text>
  </View>
);

const styles = StyleSheet.create({
  empty: { position: "absolute", left: 2 * GUTTER, right: 2 * GUTTER, alignItems: "center", gap: space.sm },
  home: { top: 60 },
  page: { top: 40 },
  words: { textAlign: "center" },
});
