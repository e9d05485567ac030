/*
 * Shows one draft and carries a decision on it from the tap to the outcome. The changed words and
 * the state of the decision come in as `handled` and go out through `onHandle`, so they can
 * outlast the card. `draftOf` works out what is shown, first from the approval alone and again
 * once the thread is there. A yes runs in a fixed order: question, mark as under way, fresh look
 * at the thread, sending, mark as done, report. A no takes the same path without the look at the
 * thread.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import type { Approval } from "@/records/approvals";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { FieldsAndButtons } from "@/screen-kit/fields-rest";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Pill } from "@/screen-kit/pill";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { TextAction } from "@/screen-kit/text-action";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { AnsweredMessage } from "./answered-message";
import { draftOf, threadOf, whatHappens, yesWords } from "./approval-words";
import { EventFacts } from "./draft-facts";
import { DraftWords } from "./draft-words";
import { sendDecision } from "./send-decision";
import type { Handled } from "./use-handled-drafts";

interface ApprovalCardProps {
  approval: Approval;
  handled?: Handled;
  onHandle: (handled: Handled) => void;
  /** Gets what to tell the user, once it is decided. */
  onDone: (text: string) => void;
  /** Without a frame, for a card that has one. */
  bare?: boolean;
}

/** Something that the assistant has drafted, to change, send or turn down. */
export function ApprovalCard({ approval, handled = {}, onHandle, onDone, bare = false }: ApprovalCardProps) {
  const theme = useTheme();
  const now = useNow();
  const { _id: id, kind, supersedes, _creationTime } = approval;
  const threadId = threadOf(approval);
  // A draft without a usable thread id passes null instead of arguments, and `draftOf` makes do
  // with the approval.
  const thread = useRpc("inbox:getThread", threadId ? { threadId } : null);
  // The e-mail that it answers stands over the buttons.
  usePushesOn(!thread.isLoading);
  const draft = draftOf(approval, thread.data);
  const { body, answered } = draft;
  // Untouched words are undefined and give way to the draft's own text, but an emptied field is ""
  // and stays empty, since `??` passes over only null and undefined. If both are undefined there
  // is no text to change, and the field is left out below.
  const words = handled.words ?? body;
  const isChanged = words !== body;
  // Remembers which button was tapped, so that only that one looks busy while both are disabled.
  const [saysYes, setSaysYes] = useState(false);

  /** Somebody may have answered by hand since the user was asked, and nobody should get two answers by accident. */
  const checkUnanswered = async () => {
    // If the card knew of the later answer already, the question has just said so and the user
    // agreed all the same. Checking again would make it impossible to send such a reply on
    // purpose.
    if (!threadId || draft.isOvertaken) return;
    await checkAsSeen(
      readNow("inbox:getThread", { threadId }),
      (now) => !draftOf(approval, now).isOvertaken,
      "This email has been answered meanwhile. Read that first.",
    );
  };

  // Both the question and the check use the draft as it stood when the button was tapped. An
  // answer that arrives while the question is open is therefore caught by the fresh read, not
  // passed over as known.
  const { run: decide, busy } = useAction(async (approve: boolean) => {
    setSaysYes(approve);
    const isSure = approve
      ? confirm(
          isChanged ? "Send your version?" : "Approve and send?",
          whatHappens(draft, kind),
          isChanged ? "Send" : "Approve",
          false,
        )
      : confirm("Reject this?", "Nothing is sent.", "Reject");
    if (!(await isSure)) return;
    // Comes after the question, so that backing out leaves no trace, and before the first request.
    // A card that is mounted anew meanwhile has a fresh `busy`, and only this mark keeps its
    // buttons disabled.
    onHandle({ ...handled, decision: "under way" });
    // Nothing goes out on a rejection, so it needs no look at the thread. A failed check and a
    // failed sending end in the same catch.
    const said = await (approve ? checkUnanswered() : Promise.resolve())
      .then(() => sendDecision(id, approve, words))
      .catch((error) => {
        // Puts back the record from before the tap: the typed words stay and the mark goes, so the
        // user can try again. Throwing on keeps the lines below from reporting success and lets
        // `useAction` learn of the failure.
        onHandle(handled);
        throw error;
      });
    onHandle({ words, decision: "done" });
    onDone(said);
  });

  // A finished decision counts too. If the list can't be read again, the card stays on screen
  // after `busy` has ended, and "done" prevents a second sending.
  const isOff = busy || !!handled.decision;
  return (
    // While this one is being sent, the words of the next can be changed.
    <FieldsAndButtons>
      <View style={[styles.card, bare ? styles.bare : { backgroundColor: theme.card, borderColor: theme.border }]}>
        <View style={styles.block}>
          <Text accessibilityRole="header" style={[font.body, styles.heading, { color: theme.text }]}>
            {draft.heading}
          </Text>
          <View style={styles.pills}>
            {!!draft.label && <Pill label={draft.label} />}
            {isChanged && <Pill label="Changed by you" tone="primary" />}
            {!!supersedes && <Pill label={`Replaces ${supersedes} earlier`} />}
            <Text style={[font.footnote, { color: theme.muted }]}>{when(_creationTime, now)}</Text>
          </View>
          {answered && <AnsweredMessage message={answered} />}
          {threadId && !thread.isLoading && (
            <TextAction
              label={answered ? "Open the email" : "Open the email it answers"}
              onPress={() => openScreen("/inbox/[id]", { id: threadId })}
            />
          )}
        </View>
        {draft.group === "event" && <EventFacts draft={draft} />}
        {words !== undefined ? (
          <DraftWords
            draft={draft}
            words={words}
            editable={!isOff}
            onChange={(changed) => onHandle({ words: changed === body ? undefined : changed, heading: draft.heading })}
          />
        ) : (
          draft.group !== "event" &&
          !!draft.payload.title && (
            <Text style={[font.body, styles.title, { color: theme.text }]}>{draft.payload.title}</Text>
          )
        )}
        <View style={styles.buttons}>
          <Button
            label="Reject"
            kind="secondary"
            busy={busy && !saysYes}
            disabled={isOff}
            onPress={() => decide(false)}
            style={styles.button}
          />
          <Button
            label={yesWords(draft, isChanged)}
            busy={busy && saysYes}
            disabled={isOff || words?.trim() === ""}
            onPress={() => decide(true)}
            style={styles.button}
          />
        </View>
      </View>
    </FieldsAndButtons>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg, paddingVertical: space.lg, gap: space.md },
  bare: { borderWidth: 0, paddingVertical: 0, marginHorizontal: -space.lg },
  block: { gap: space.sm, paddingHorizontal: space.lg },
  heading: { fontWeight: "700" },
  pills: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm },
  title: { fontWeight: "600", paddingHorizontal: space.lg },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: space.sm, paddingHorizontal: space.lg },
  button: { flexGrow: 1 },
});
