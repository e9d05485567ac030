import type { NativeStackHeaderProps, NativeStackNavigationOptions } from "expo-router";
import { useState } from "react";
import { Pressable, StyleSheet, useWindowDimensions } from "react-native";
import { radius } from "@/screen-kit/theme";
import { SheetHandle, SheetTop } from "./sheet-top";

/** A browser has no sheets, so the header brings the dimmed part of the screen before with it. */
export const sheet: NativeStackNavigationOptions = {
  presentation: "transparentModal",
  header: (props) => <HalfOpen {...props} />,
};

function HalfOpen(props: NativeStackHeaderProps) {
  const { height } = useWindowDimensions();
  const [isFull, setIsFull] = useState(false);
  return (
    <>
      {!isFull && (
        <Pressable
          accessibilityLabel="Close"
          onPress={props.navigation.goBack}
          style={[styles.before, { height: height * 0.4 + radius.lg }]}
        />
      )}
      <SheetTop {...props} style={isFull && styles.full}>
        <Pressable accessibilityLabel={isFull ? "Make smaller" : "Make larger"} onPress={() => setIsFull(!isFull)}>
          <SheetHandle />
        </Pressable>
      </SheetTop>
    </>
  );
}

const styles = StyleSheet.create({
  before: { marginBottom: -radius.lg, backgroundColor: "#00000066" },
  full: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
});
