import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/open-screen";
import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { useRpc } from "@/app-frame/use-rpc";
import { Icon, type IconName } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import type { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { ago } from "@/screen-kit/words";
import { aboutOf, type CommentThread, linesOf } from "./conversations";

/** Carries out one change of the conversation, unless another is under way. */
export type ChangeConversation = ReturnType<typeof useAction<[work: () => Promise<void>]>>;

interface ConversationHeadProps {
  jobId: string;
  thread: CommentThread;
  /** Of lines that may have left the job. */
  names?: Record<string, string>;
  change: ChangeConversation;
}

/** What a conversation is about, who reads it, and the way to resolve it. */
export function ConversationHead({ jobId, thread, names, change }: ConversationHeadProps) {
  const { root, shared, resolved } = thread;
  const theme = useTheme();
  const now = useNow();
  const lines = linesOf(useRpc("entities:getDetail", { entityId: jobId }).data);
  const isOnJob = lines.some(({ _id }) => _id === root.targetId);

  const flip = () =>
    change.run(async () => {
      await rpc("mutation", "comments:resolve", { commentId: root._id, resolved: !resolved });
      await refreshReads();
    });
  const headerRight = () => (
    <HeaderAction label={resolved ? "Reopen" : "Resolve"} disabled={change.busy} onPress={flip} />
  );
  return (
    <>
      <Stack.Screen options={{ title: shared ? "With the customer" : "Team comment", headerRight }} />
      <Section>
        <Row
          title={aboutOf(root, lines, names)}
          subtitle={root.targetKind === "project" ? "About the whole job" : "Tap to open the line"}
          onPress={isOnJob ? () => openScreen("/jobs/line", { id: root.targetId }) : undefined}
        />
      </Section>
      <View style={styles.notes}>
        {shared ? (
          <Note
            icon="people-outline"
            words="The customer sees this conversation on their link to the job."
            color={theme.warning}
          />
        ) : (
          <Note icon="lock-closed-outline" words="Only the team sees this conversation." />
        )}
        {resolved && (
          <Note
            icon="checkmark-circle-outline"
            words={`Resolved ${ago(root.resolvedAt, now)}. A reply opens it again.`}
            iconColor={theme.success}
          />
        )}
      </View>
    </>
  );
}

interface HeaderActionProps {
  label: string;
  disabled: boolean;
  onPress: () => void;
}

function HeaderAction({ label, disabled, onPress }: HeaderActionProps) {
  const { primary } = useTheme();
  return (
    <TapArea
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={[styles.action, disabled && styles.disabled]}
    >
      <Text style={[font.body, styles.actionWords, { color: primary }]}>{label}</Text>
    </TapArea>
  );
}

interface NoteProps {
  icon: IconName;
  words: string;
  color?: string;
  iconColor?: string;
}

function Note({ icon, words, color, iconColor = color }: NoteProps) {
  const { muted } = useTheme();
  return (
    <View style={styles.note}>
      <Icon name={icon} size={17} color={iconColor ?? muted} />
      <Text style={[font.subhead, styles.words, { color: color ?? muted }]}>{words}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: space.sm },
  note: { flexDirection: "row", gap: space.sm, paddingHorizontal: space.xs },
  words: { flex: 1 },
  action: { paddingHorizontal: space.sm },
  actionWords: { fontWeight: "600" },
  disabled: { opacity: 0.4 },
});
