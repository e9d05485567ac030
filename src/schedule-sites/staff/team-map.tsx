/*
 * Frames the server's map page and hands it the people to show. The page fills the frame
 * absolutely and gives it no height, so the caller's style has to bring one, as the crew screen
 * does with 320. When the page fails, a notice takes its place inside the same frame.
 */
import { useState } from "react";
import { type StyleProp, StyleSheet, Text, useColorScheme, View, type ViewStyle } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { useOwnDrag } from "@/screen-kit/page/page-top";
import { ServerPage } from "@/screen-kit/page/server-page";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import type { MapPerson } from "./staff-words";

const TEAM_MAP_PAGE = "/mobile/team-map";

/**
 * A change of colour scheme changes the address, and so the page's theme.
 */
const teamMapAddress = (dark: boolean) => `${TEAM_MAP_PAGE}?theme=${dark ? "dark" : "light"}`;

interface TeamMapProps {
  people: MapPerson[];
  style?: StyleProp<ViewStyle>;
}

/** Where people are, on the server's own map. It knows nothing but what it is told here. */
export function TeamMap({ people, style }: TeamMapProps) {
  const { border, input, muted } = useTheme();
  const isDark = useColorScheme() === "dark";
  // Set by the page's failure and not reset here, so the notice stays for as long as this map is
  // mounted.
  const [failed, setFailed] = useState(false);
  return (
    <View {...useOwnDrag()} style={[styles.frame, { backgroundColor: input, borderColor: border }, style]}>
      {failed ? (
        <View style={styles.failed}>
          <Icon name="navigate-circle-outline" size={32} color={muted} />
          <Text style={[font.callout, styles.words, { color: muted }]}>
            The map can't load just now. The list below still shows where everyone is.
          </Text>
        </View>
      ) : (
        <ServerPage
          path={teamMapAddress(isDark)}
          shows={{ people }}
          onFail={() => setFailed(true)}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

/**
 * The hidden overflow clips the page to the frame's rounded corners.
 */
const styles = StyleSheet.create({
  frame: { borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg, overflow: "hidden" },
  failed: { flex: 1, alignItems: "center", justifyContent: "center", gap: space.sm, padding: space.xl },
  words: { textAlign: "center", maxWidth: 300 },
});
