import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { MailSortingProgress } from "@/records/mail";
import { Card } from "@/screen-kit/card";
import { ProgressBar } from "@/screen-kit/progress-bar";
import { font, space, useTheme } from "@/screen-kit/theme";
import { LettersIntoTray } from "./letters-into-tray";

const ASKS_EVERY = 15_000;

/** How far the server is with reading new mail; nothing when there is none left. */
export function useMailSorting(enabled = true): MailSortingProgress | undefined {
  const { data } = useRpc("inbox:mailSorting", enabled ? {} : null, { refetchInterval: ASKS_EVERY });
  return enabled && data?.toRead ? data : undefined;
}

/** So much is always filled, since an empty bar looks as if nothing were happening. */
const LEAST_PERCENT = 3;

export function MailSortingStatus({ sorting: { toRead = 0, read = 0 } }: { sorting: MailSortingProgress }) {
  const theme = useTheme();
  const percent = Math.max(LEAST_PERCENT, Math.round((100 * read) / (toRead + read || 1)));
  const left = `${toRead.toLocaleString("en-AU")} ${toRead === 1 ? "email" : "emails"}`;
  return (
    <Card style={styles.card}>
      <View accessible accessibilityRole="summary" style={styles.line}>
        <LettersIntoTray />
        <View style={styles.words}>
          <Text style={[font.callout, styles.title, { color: theme.text }]}>Zovri is reading your new mail</Text>
          <Text style={[font.footnote, { color: theme.muted }]}>
            {`${left} to go. New requests show up here as they're found.`}
          </Text>
        </View>
      </View>
      <ProgressBar percent={percent} height={4} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: space.md },
  line: { flexDirection: "row", alignItems: "center", gap: space.md },
  words: { flex: 1, gap: 2 },
  title: { fontWeight: "700" },
});
