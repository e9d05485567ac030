import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, Text, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";

/** What the way back takes of the bar, with the space around the name. */
const BACK = 80;

interface Action {
  run: () => void;
  busy: boolean;
}

interface FileHeaderProps {
  name: string;
  /** White on black, above pictures. */
  isDark: boolean;
  share?: Action;
  remove?: Action;
}

/** Puts the file's name and what can be done with it into the bar above it. */
export function FileHeader({ name, isDark, share, remove }: FileHeaderProps) {
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const [actionsWidth, setActionsWidth] = useState(0);
  const face = isDark
    ? { ink: "#FFFFFF", title: "#FFFFFF", danger: "#FFFFFF", bar: "#000000", ground: "#000000" }
    : { ink: theme.primary, title: theme.text, danger: theme.danger, bar: theme.card, ground: theme.bg };

  // A name can be longer than the bar, and its buttons must stay in reach.
  const headerTitle = () => (
    <Text
      accessibilityRole="header"
      numberOfLines={1}
      style={[font.callout, styles.name, { color: face.title, maxWidth: width - actionsWidth - BACK }]}
    >
      {name}
    </Text>
  );
  const headerRight = () => (
    <View style={styles.actions} onLayout={({ nativeEvent }) => setActionsWidth(nativeEvent.layout.width)}>
      {remove && (
        <TapArea
          accessibilityLabel="Remove this file"
          aria-busy={remove.busy}
          disabled={remove.busy}
          onPress={remove.run}
          style={[styles.action, remove.busy && styles.busy]}
        >
          <Icon name="trash-outline" size={20} color={face.danger} />
        </TapArea>
      )}
      {share && (
        <TapArea accessibilityLabel="Share" aria-busy={share.busy} onPress={share.run} style={styles.action}>
          <Icon name="share-outline" size={20} color={face.ink} />
          <Text style={[font.callout, styles.label, { color: face.ink }]}>Share</Text>
        </TapArea>
      )}
    </View>
  );
  return (
    <Stack.Screen
      options={{
        title: name,
        headerTitle,
        headerRight,
        headerTintColor: face.ink,
        headerStyle: { backgroundColor: face.bar },
        contentStyle: { backgroundColor: face.ground, paddingBottom: bottom },
      }}
    />
  );
}

const styles = StyleSheet.create({
  name: { fontWeight: "600" },
  actions: { flexDirection: "row", alignItems: "center", gap: space.xs, paddingHorizontal: space.sm },
  action: { minWidth: 44, minHeight: 44, flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 4 },
  label: { fontWeight: "600" },
  busy: { opacity: 0.4 },
});
