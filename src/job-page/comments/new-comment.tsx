import { Stack } from "expo-router/stack";
import { useState } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { CommentTarget } from "@/records/comments";
import type { LineItem } from "@/records/lines";
import { Button } from "@/screen-kit/button";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { Icon } from "@/screen-kit/icon";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Section } from "@/screen-kit/section";
import { SwitchRow } from "@/screen-kit/switch-row";
import { useTheme } from "@/screen-kit/theme";
import { aboutOf, linesOf } from "./conversations";
import { usePostComment } from "./use-post-comment";
import { useShowThread } from "./use-show-thread";

interface NewCommentProps {
  jobId: string;
  lineId?: string;
  /** The conversation is there already, and this wasn't sent. */
  onUnsent: (text: string) => void;
}

/** Starts a conversation about a job or one of its lines, for the team or with the customer. */
export function NewComment({ jobId, ...comment }: NewCommentProps) {
  const detail = useRpc("entities:getDetail", { entityId: jobId });
  return (
    <>
      <Stack.Screen options={{ title: "New comment" }} />
      <CommentForm jobId={jobId} lines={detail.isPending ? undefined : linesOf(detail.data)} {...comment} />
    </>
  );
}

function CommentForm({ jobId, lineId, lines, onUnsent }: NewCommentProps & { lines?: LineItem[] }) {
  const showThread = useShowThread();
  const known = useRpc("comments:forProject", { projectId: jobId }).data?.comments;
  const { post, forget } = usePostComment(jobId, known);
  const [aboutId, setAboutId] = useState(lineId ?? jobId);
  const [text, setText] = useState("");
  const [shared, setShared] = useState(false);
  const target: CommentTarget = { targetKind: aboutId === jobId ? "project" : "item", targetId: aboutId };

  const form = useFormScreen({
    changed: !!text.trim(),
    save: async (): Promise<false> => {
      const body = text.trim();
      if (!body || (shared && !(await sureForCustomer()))) return false;
      const { threadId, isSent } = await post({ ...target, body, visibility: shared ? "party" : "internal" });
      if (!isSent) onUnsent(text);
      // The form turns into the conversation.
      showThread(threadId);
      return false;
    },
  });

  function type(typed: string) {
    // Whoever begins anew may want to say the same again.
    if (!typed.trim()) forget();
    setText(typed);
  }
  return (
    <Page>
      <AboutWhat jobId={jobId} target={target} lines={lines} onChange={setAboutId} />
      <Field
        label="Comment"
        placeholder={shared ? "What the customer should read" : "A note for the team"}
        value={text}
        onChangeText={type}
        multiline
        autoFocus
        // What was typed after the comment has gone would be lost with this form.
      />
      <ShareSwitch on={shared} onChange={setShared} />
      <Button
        label={shared ? "Share with the customer" : "Post for the team"}
        icon={shared ? "people-outline" : "chatbox-outline"}
        busy={form.busy}
        disabled={!text.trim()}
        onPress={form.save}
      />
      <Button label="Cancel" kind="plain" disabled={form.busy} onPress={form.leave} />
    </Page>
  );
}

const sureForCustomer = () =>
  confirm("Share with the customer?", "They'll see this comment on their link to the job.", "Share", false);

interface AboutWhatProps {
  jobId: string;
  target: CommentTarget;
  /** Nothing while they are on their way; their room is kept. */
  lines?: LineItem[];
  onChange: (id: string) => void;
}

function AboutWhat({ jobId, target, lines, onChange }: AboutWhatProps) {
  const choose = useChooser();
  const pick = async () => {
    const id = await choose({
      title: "What is it about?",
      options: [{ _id: jobId, name: "The whole job" }, ...(lines ?? [])].map(({ _id, name }) => ({
        key: _id,
        label: name,
        current: _id === target.targetId,
      })),
    });
    if (id) onChange(id);
  };
  return (
    <Section title="About">
      <Row
        title={lines ? aboutOf(target, lines) : "…"}
        subtitle={lines?.length === 0 ? undefined : "Tap to choose a line instead"}
        onPress={lines?.length ? pick : undefined}
      />
    </Section>
  );
}

function ShareSwitch({ on, onChange }: { on: boolean; onChange: (on: boolean) => void }) {
  const { warning, muted } = useTheme();
  return (
    <Section>
      <SwitchRow
        left={<Icon name={on ? "people-outline" : "lock-closed-outline"} size={22} color={on ? warning : muted} />}
        title="Customer can see this"
        subtitle={on ? "It shows on the customer's link to this job." : "Off: only the team sees it."}
        on={on}
        onChange={onChange}
      />
    </Section>
  );
}
