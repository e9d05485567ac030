import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { space } from "./theme";

/** The `Button`s that end a form, one under the other: "Save" and "Cancel". */
export const Buttons = ({ children }: { children: ReactNode }) => <View style={styles.buttons}>{children}</View>;

const styles = StyleSheet.create({ buttons: { gap: space.sm } });
