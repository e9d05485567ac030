/*
 * Puts a page's content under PhoneHeader on the theme's background, filling the screen.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTheme } from "@/screen-kit/theme";
import { PhoneHeader, type PhoneHeaderProps } from "./phone-header";

interface PhonePageProps extends PhoneHeaderProps {
  children: ReactNode;
}

/** A tab of the phone under its header. */
export function PhonePage({ children, ...header }: PhonePageProps) {
  const theme = useTheme();
  // No navigation header stands above this page, so it has to keep clear of the status bar itself.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { backgroundColor: theme.bg, paddingTop: top + 4 }]}>
      <PhoneHeader {...header} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
