import { Pressable, StyleSheet, Text } from "react-native";
import { MoneyCard } from "@/conversations/messages/money-card";
import { splitMoney } from "@/conversations/messages/money-tokens";
import { SpeechBubble } from "@/conversations/messages/speech-bubble";
import type { TeamMember, TeamMessage } from "@/records/team-chat";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { readable } from "./message-text";

interface MessageRowProps {
  message: TeamMessage;
  members?: TeamMember[];
  onMenu: () => void;
}

export function MessageRow({ message, members, onMenu }: MessageRowProps) {
  const { body = "", mine = false, authorName, at, deleted, parentId, entities, reactions = [] } = message;
  const theme = useTheme();
  const now = useNow();
  const { text, jobIds } = deleted ? { text: "", jobIds: [] } : splitMoney(body);
  const ink = mine ? theme.primaryText : theme.text;
  const under = [...reactions.map(({ emoji, names = [] }) => joined([emoji, names.length], " ")), when(at, now)];
  return (
    <Pressable
      accessible={false}
      onLongPress={onMenu}
      accessibilityActions={[{ name: "longpress", label: "React or delete" }]}
      onAccessibilityAction={onMenu}
      style={[styles.message, mine ? styles.mine : styles.theirs]}
    >
      {!mine && !!authorName && <Text style={[font.caption, { color: theme.muted }]}>{authorName}</Text>}
      {(deleted || !!text || !jobIds.length) && (
        <SpeechBubble mine={mine}>
          {!!parentId && <Text style={[font.caption, { color: mine ? ink : theme.muted }]}>↳ in a thread</Text>}
          {/* Without a role, Android calls whatever takes a press a link. */}
          <Text
            selectable
            accessibilityRole="text"
            onLongPress={onMenu}
            style={[font.body, deleted && styles.deleted, { color: ink }]}
          >
            {deleted ? "Message deleted" : readable(text, entities, members)}
          </Text>
        </SpeechBubble>
      )}
      {jobIds.map((jobId, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a message may show the same job twice
        <MoneyCard key={index} jobId={jobId} />
      ))}
      <Text style={[font.caption, { color: theme.muted }]}>{joined(under, "  ")}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  message: { paddingHorizontal: space.lg, paddingVertical: 6, gap: 2 },
  mine: { alignItems: "flex-end" },
  theirs: { alignItems: "flex-start", paddingRight: "15%" },
  deleted: { fontStyle: "italic" },
});
