import { StyleSheet, Text } from "react-native";
import { font, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { driveLabel } from "./travel-words";

interface DriveTextProps {
  minutes: number;
  /** The traffic is slower than usual. */
  slow: boolean;
  suffix?: string;
}

/** How long the drive takes now. */
export function DriveText({ minutes, slow, suffix = "" }: DriveTextProps) {
  const theme = useTheme();
  return (
    <Text style={[font.footnote, equalDigits, styles.words, { color: slow ? theme.warning : theme.primary }]}>
      {driveLabel(minutes) + suffix}
    </Text>
  );
}

const styles = StyleSheet.create({ words: { fontWeight: "600" } });
