import { StyleSheet, Text, View } from "react-native";
import { isUrgent, subjectWords, type ThreadRow } from "@/records/mail";
import type { Instant } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { ask } from "@/screen-kit/dialogs";
import { Dot } from "@/screen-kit/dot";
import { Icon } from "@/screen-kit/icon";
import { Pill } from "@/screen-kit/pill";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { when } from "@/screen-kit/words";
import { bringBack } from "../bring-back";
import { openThread } from "../open-thread";
import { isUnread, otherSide, statePill, threadSaid } from "./thread-words";

/** A conversation as the inbox lists it. */
export function InboxThread({ thread, now }: { thread: ThreadRow; now: Instant }) {
  const theme = useTheme();
  const { _id, subject, summary, entity, messageCount, lastMessageAt, state } = thread;
  const unread = isUnread(thread);
  const weight = { fontWeight: unread ? "700" : "500" } as const;
  const time = when(lastMessageAt, now);
  const pill = statePill(thread);
  const isDeleted = state === "deleted";
  return (
    <TapBox accessibilityLabel={threadSaid(thread, time)} onPress={() => openThread(_id)} style={styles.row}>
      <Dot color={unread ? theme.primary : undefined} size={8} style={styles.dot} />
      <View style={styles.words}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[font.callout, styles.fills, weight, { color: theme.text }]}>
            {otherSide(thread)}
          </Text>
          {isUrgent(thread) && <Pill label="Urgent" tone="danger" />}
          <Text style={[font.footnote, equalDigits, unread && weight, { color: unread ? theme.primary : theme.muted }]}>
            {time}
          </Text>
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[font.callout, styles.fills, unread && weight, { color: theme.text }]}>
            {subjectWords(subject)}
          </Text>
          {messageCount > 1 && <Text style={[font.footnote, equalDigits, { color: theme.muted }]}>{messageCount}</Text>}
        </View>
        {!!summary && (
          <Text numberOfLines={2} style={[font.subhead, { color: theme.muted }]}>
            {summary}
          </Text>
        )}
        {(entity || pill || isDeleted) && (
          <View style={styles.line}>
            {entity ? <FiledOn {...entity} /> : <View style={styles.fills} />}
            {pill && <Pill label={pill.label} color={pill.color} />}
            {isDeleted && <BringBack id={_id} subject={subjectWords(subject)} />}
          </View>
        )}
      </View>
    </TapBox>
  );
}

function FiledOn({ kind, name }: NonNullable<ThreadRow["entity"]>) {
  const { muted } = useTheme();
  return (
    <View style={[styles.line, styles.fills]}>
      <Icon name={kind === "project" ? "folder-outline" : "business-outline"} size={14} color={muted} />
      <Text numberOfLines={1} style={[font.footnote, styles.fills, { color: muted }]}>
        {name}
      </Text>
    </View>
  );
}

function BringBack({ id, subject }: { id: string; subject: string }) {
  const { run, busy } = useAction(async () => {
    await bringBack(id);
    const next = await ask("Back in the inbox", `"${subject}" is in the inbox again.`, { open: "Open it" }, OK);
    if (next) openThread(id);
  });
  return (
    <Button
      label="Bring back"
      accessibilityLabel={`Bring back ${subject}`}
      kind="soft"
      size="sm"
      busy={busy}
      onPress={run}
    />
  );
}

const OK = { cancelLabel: "OK" };

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    gap: space.sm,
    paddingVertical: space.md,
    paddingLeft: space.sm,
    paddingRight: space.lg,
  },
  dot: { marginTop: 6 },
  words: { flex: 1, gap: 3 },
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  fills: { flex: 1 },
});
