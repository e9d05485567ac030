/*
 * Dims the whole screen and says what is being saved, in words that `savingWords` makes from the
 * latest progress. `progress` may be missing, if the scanner hasn't reported yet.
 */
import { ActivityIndicator, StyleSheet, Text } from "react-native";
import type { ScanProgress } from "@/platform/room-scanner-types";
import { Announced } from "@/screen-kit/announced";
import { font, space } from "@/screen-kit/theme";
import { savingWords } from "./scan-words";

/** Lies over everything until the scanner has written its files. */
export const SavingCover = ({ progress }: { progress?: ScanProgress }) => (
  <Announced style={styles.cover}>
    <ActivityIndicator size="large" color="#FFFFFF" />
    <Text style={[font.title, styles.title]}>Saving the room</Text>
    <Text style={[font.callout, styles.words]}>{savingWords(progress)}</Text>
  </Announced>
);

/**
 * The last two digits are opacity: CC is 80% black, B3 about 70% white.
 */
const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    gap: space.md,
    padding: space.xl,
    backgroundColor: "#000000CC",
  },
  title: { color: "#FFFFFF" },
  words: { color: "#FFFFFFB3", textAlign: "center" },
});
