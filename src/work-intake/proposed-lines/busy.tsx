import { ActivityIndicator } from "react-native";
import { useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";

/** Stands in place of a row's icon while the server is at work. */
export function Busy() {
  const { primary } = useTheme();
  return <ActivityIndicator color={primary} style={{ width: parts.rowIcon.side }} />;
}
