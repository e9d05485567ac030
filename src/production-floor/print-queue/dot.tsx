import { StyleSheet, View } from "react-native";
import { radius } from "@/screen-kit/theme";

/** The colour by which a process is known on the queue. */
export const Dot = ({ color }: { color: string }) => <View style={[styles.dot, { backgroundColor: color }]} />;

const styles = StyleSheet.create({ dot: { width: 10, height: 10, borderRadius: radius.pill } });
