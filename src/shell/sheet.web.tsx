import type { NativeStackHeaderProps, NativeStackNavigationOptions } from "expo-router";
import { getHeaderTitle, Header } from "expo-router/react-navigation";
import { useState } from "react";
import { Pressable, StyleSheet, useWindowDimensions, View } from "react-native";
import { radius, space, useTheme } from "@/screen-kit/theme";

/** A browser has no sheets, so the header brings the dimmed part of the screen before with it. */
export const sheet: NativeStackNavigationOptions = {
  presentation: "transparentModal",
  header: (props) => <SheetTop {...props} />,
};

function SheetTop({ options, route, navigation }: NativeStackHeaderProps) {
  const theme = useTheme();
  const { height } = useWindowDimensions();
  const [isFull, setIsFull] = useState(false);
  return (
    <>
      {!isFull && (
        <Pressable
          accessibilityLabel="Close"
          onPress={navigation.goBack}
          style={[styles.before, { height: height * 0.4 + radius.lg }]}
        />
      )}
      <View style={[styles.top, { backgroundColor: theme.card }, isFull && styles.full]}>
        <Pressable
          accessibilityLabel={isFull ? "Make smaller" : "Make larger"}
          onPress={() => setIsFull(!isFull)}
          style={styles.handle}
        >
          <View style={[styles.grabber, { backgroundColor: theme.faint }]} />
        </Pressable>
        <Header title={getHeaderTitle(options, route.name)} {...options} headerStatusBarHeight={0} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  before: { marginBottom: -radius.lg, backgroundColor: "#00000066" },
  top: { borderTopLeftRadius: radius.lg, borderTopRightRadius: radius.lg, overflow: "hidden" },
  full: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  handle: { alignItems: "center", paddingTop: space.sm },
  grabber: { width: 36, height: 5, borderRadius: radius.pill },
});
