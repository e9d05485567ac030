import { HeaderHeightContext } from "expo-router/react-navigation";
import { type ReactNode, type Ref, use } from "react";
import {
  KeyboardAvoidingView,
  RefreshControl,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from "react-native";
import { PageMoves, usePageMoves } from "./page-moves";
import { useTheme } from "./theme";
import { parts } from "./theme-tokens";

interface PageProps {
  children: ReactNode;
  /** Pulling down calls it. */
  onRefresh?: () => void;
  refreshing?: boolean;
  /** False lets the content reach the screen's edges. */
  padded?: boolean;
  /** For a screen that scrolls by itself. */
  ref?: Ref<ScrollView>;
}

/** The scrolling body of most screens. */
export function Page({ children, onRefresh, refreshing = false, padded = true, ref }: PageProps) {
  const theme = useTheme();
  const moves = usePageMoves();
  return (
    <ScrollView
      ref={ref}
      onScroll={moves.tell}
      scrollEventThrottle={100}
      onMomentumScrollEnd={moves.tell}
      onContentSizeChange={moves.tell}
      onLayout={moves.tell}
      keyboardShouldPersistTaps="handled"
      refreshControl={onRefresh && <RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      style={[styles.screen, { backgroundColor: theme.bg }]}
      contentContainerStyle={padded ? parts.page : styles.toTheEdges}
    >
      <PageMoves value={moves}>{children}</PageMoves>
    </ScrollView>
  );
}

/** A screen's body that makes room for the keyboard. */
export function KeyboardScreen({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const header = use(HeaderHeightContext) ?? 0;
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={header} style={[styles.screen, style]}>
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  toTheEdges: { paddingBottom: parts.page.paddingBottom, gap: parts.page.gap },
});
