import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import type { CallAsk } from "@/records/companion";
import { Card } from "@/screen-kit/card";
import { sayErrorAs } from "@/screen-kit/dialogs";
import { Dot } from "@/screen-kit/dot";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { Caption } from "../caption";
import { undoAsk } from "./undo-ask";

/** One request of a call: the question, the answer, and what was done, which can be taken back. */
export function AskCard({ callId, ask }: { callId: string; ask: CallAsk }) {
  const theme = useTheme();
  const { asked = "", said = "", done = [], undo, undone = false } = ask;
  const { run, busy } = useAction(
    () => undoAsk(callId, ask),
    (error) => sayErrorAs("Couldn't undo that", error),
  );
  return (
    <Card>
      {!!asked.trim() && (
        <>
          <Caption words="You asked" />
          <Text style={[font.headline, { color: theme.text }]}>“{asked.trim()}”</Text>
        </>
      )}
      {!!said && <Text style={[font.body, { color: theme.text }]}>{said}</Text>}
      {done.length > 0 && (
        <>
          <Caption words="Zovri did" />
          {done.map((item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: what was done stays as it is, and may be the same twice.
            <DoneLine key={index} {...item} undone={undone} />
          ))}
          {undone ? (
            <Text style={[font.callout, { color: theme.muted }]}>Undone</Text>
          ) : (
            !!undo && <TextAction label="Undo" icon="arrow-undo-outline" busy={busy} onPress={run} />
          )}
        </>
      )}
    </Card>
  );
}

interface DoneLineProps {
  summary: string;
  jobId?: string;
  undone: boolean;
}

function DoneLine({ summary, jobId, undone }: DoneLineProps) {
  const theme = useTheme();
  const line = (
    <>
      <Dot color={undone ? theme.faint : "#10B981"} size={8} />
      <Text
        style={[font.callout, styles.summary, { color: theme.text }, undone && [styles.undone, { color: theme.muted }]]}
      >
        {summary}
      </Text>
    </>
  );
  if (!jobId) return <View style={styles.line}>{line}</View>;
  return (
    <TapArea onPress={() => openJob(jobId)} style={styles.line}>
      {line}
    </TapArea>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 32, flexDirection: "row", alignItems: "center", gap: space.sm },
  summary: { flex: 1 },
  undone: { textDecorationLine: "line-through" },
});
