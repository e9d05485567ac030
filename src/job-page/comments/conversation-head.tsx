import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { IconName } from "@/platform/icon-name";
import type { JobComment } from "@/records/comments";
import { Icon } from "@/screen-kit/icon";
import { Row } from "@/screen-kit/row";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import type { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { ago } from "@/screen-kit/words";
import { aboutOf, type CommentThread, linesOf } from "./conversations";
import { savedComments } from "./saved-comments";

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
      if (!resolved) await checkAllRead(jobId, thread);
      await resolve(jobId, root._id, !resolved);
    });
  const headerRight = () => (
    <View style={styles.action}>
      <TextAction label={resolved ? "Reopen" : "Resolve"} busy={change.busy} onPress={flip} />
    </View>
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

/** What somebody has written since would be put away with the rest, and nobody would read it. */
function checkAllRead(jobId: string, { root, comments }: CommentThread): Promise<void> {
  const isSeen = ({ _id, mine, threadId }: JobComment) =>
    threadId !== root.threadId || mine || comments.some((seen) => seen._id === _id);
  return checkAsSeen(savedComments(jobId), (now) => now.every(isSeen), "There's a new comment. Read it first.");
}

const resolve = (jobId: string, commentId: string, resolved: boolean) =>
  save("comments:resolve", { commentId, resolved }).catch(
    didItLand(async () => {
      const root = (await savedComments(jobId)).find(({ _id }) => _id === commentId);
      return root && !!root.resolvedAt === resolved;
    }),
  );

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
  action: { paddingHorizontal: space.sm },
  notes: { gap: space.sm },
  note: { flexDirection: "row", gap: space.sm, paddingHorizontal: space.xs },
  words: { flex: 1 },
});
