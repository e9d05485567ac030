import type { Ref } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { BubbleView } from "@/conversations/messages/bubble-view";
import { Announced } from "@/screen-kit/announced";
import { Button } from "@/screen-kit/button";
import { type ConversationHandle, ConversationList } from "@/screen-kit/lists/conversation-list";
import { font, space, useTheme } from "@/screen-kit/theme";
import { isBusy, type Pending, shownBubbles } from "./pending";
import type { useSession } from "./use-session";
import { Welcome } from "./welcome";

interface ConversationProps {
  ref: Ref<ConversationHandle>;
  session: ReturnType<typeof useSession>;
  /** What is being sent. */
  pending?: Pending;
  onAsk: (question: string) => void;
}

/** Everything that was said, the latest at the bottom. */
export function Conversation({ ref, session, pending, onAsk }: ConversationProps) {
  const { read, events, earlier, notOpened, showEarlier, isLoadingEarlier } = session;
  const bubbles = shownBubbles(earlier, events, pending);
  if (!bubbles.length) return read.data || notOpened ? <Welcome onAsk={onAsk} /> : <Opening />;
  const hasMore = read.data?.more;
  const isThinking = isBusy(events, pending) && bubbles.at(-1)?.role !== "assistant";
  return (
    <ConversationList
      ref={ref}
      data={bubbles}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <View style={styles.bubble}>
          <BubbleView bubble={item} />
        </View>
      )}
      ListHeaderComponent={
        // Its room stays when there are no older ones left, so that nothing jumps.
        <View style={(hasMore || earlier.length > 0) && styles.top}>
          {hasMore && <ShowEarlier busy={isLoadingEarlier} onPress={showEarlier} />}
        </View>
      }
      ListFooterComponent={isThinking ? <Thinking /> : null}
    />
  );
}

function Opening() {
  const theme = useTheme();
  return (
    <View style={styles.opening}>
      <ActivityIndicator size="large" color={theme.primary} />
      <Text style={[font.callout, { color: theme.muted }]}>Opening your assistant</Text>
    </View>
  );
}

const ShowEarlier = ({ busy, onPress }: { busy: boolean; onPress: () => void }) => (
  <Button kind="plain" label={busy ? "Loading…" : "Show earlier"} busy={busy} onPress={onPress} />
);

function Thinking() {
  const theme = useTheme();
  return (
    <Announced style={styles.bubble}>
      <Text style={[font.callout, { color: theme.muted }]}>Thinking…</Text>
    </Announced>
  );
}

const styles = StyleSheet.create({
  bubble: { paddingHorizontal: space.lg, paddingVertical: 6 },
  top: { minHeight: 56 },
  opening: { flex: 1, alignItems: "center", justifyContent: "center", gap: space.md },
});
