/*
 * Holds the conversation in which a person asks for changes to a script and decides on what is
 * proposed. The messages come from the server; the words in the box and the question on its way
 * are kept apart from them, under a key of their own. Asking moves the text from the box into a
 * provisional bubble, which goes when the save settles, and a failure puts the text back.
 * Decisions run through a second action, so they don't make the Ask button busy.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import type { Script, ScriptChatMessage } from "@/records/scripts";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { afterSending, backInFront, sayFirstWentOut } from "@/screen-kit/saving/sent-text";
import { useKept } from "@/screen-kit/saving/use-kept";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { Said } from "../../messages/speech-bubble";
import { Proposal } from "./proposal";

interface ScriptChatViewProps {
  scriptId: string;
  /** The script as it is. */
  current: Pick<Script, "whenWords" | "code">;
  /** A run that stopped, and what to say about it first. */
  fix?: { runId: string; words: string };
}

/** Where a script is changed by saying what should be different. */
export function ScriptChatView({ scriptId, current, fix }: ScriptChatViewProps) {
  const theme = useTheme();
  const { data: messages } = useRpc("scripts:chat", { scriptId });
  usePushesOn(!!messages?.length);
  // With the run's id in the key, words begun about one stopped run don't turn up in the script's
  // ordinary chat or beside another run.
  const place = `script ${scriptId} ${fix?.runId ?? ""}`;
  const [words, setWords] = useKept(`words to ${place}`, fix?.words ?? "");
  // State of its own, not read from `fix` each time, so that it can be dropped: by "Leave it out",
  // or once a question has taken it along.
  const [runId, setRunId] = useState(fix?.runId);
  const [asked, setAsked] = useKept(`question to ${place}`, "");
  // Whoever asks about the same run again finds the box empty, as the last time has left it.
  const beginFix = useEffectEvent(() => {
    // Leaves alone what is already typed, and stays out while a question is still on its way.
    if (fix && !words && !asked) setWords(fix.words);
  });
  // Runs on mount alone. Were it to follow `words`, clearing the box would fill it again.
  useEffect(() => beginFix(), []);
  // A message counts as the one sent only if a person wrote it and the words are exactly equal, so
  // the question has to be compared as it was saved: trimmed.
  const asks = useAddOnce({
    read: () => readNow("scripts:chat", { scriptId }),
    idOf: ({ _id }: ScriptChatMessage) => _id,
    isFrom: ({ author, words }, sent: string) => author === "person" && words === sent,
  });

  const { run: send, busy } = useAction(async () => {
    const question = words.trim();
    if (!question) return;
    setWords(afterSending(words));
    setAsked(question);
    // The error is thrown on after the text is back in the box, so `useAction` still learns of it,
    // and `finally` removes the bubble either way. `runId` is cleared further down, after success
    // only: a second try still carries the run.
    const added = await asks
      .add(question, () => save("scripts:ask", { scriptId, words: question, ...(runId && { runId }) }), messages)
      .catch((error) => {
        setWords(backInFront(question));
        throw error;
      })
      .finally(() => setAsked(""));
    setRunId(undefined);
    // What landed can be an earlier try. Say "3 mm bleed" got through though it seemed to fail,
    // and "5 mm bleed" was asked next: `added.sent` is then the first, so the second goes back
    // into the box and the user is told.
    if (!added.entry || added.sent === question) return;
    setWords(backInFront(question));
    sayFirstWentOut(added.sent);
  });

  // When the save fails, the chat is asked whether this message has the very status that was
  // wanted, so a change that was declined doesn't pass for approved.
  const deciding = useAction((messageId: string, approve: boolean) => {
    const wanted = approve ? "approved" : "declined";
    return save(approve ? "scripts:approveChange" : "scripts:declineChange", { messageId }).catch(
      didItLand("scripts:chat", { scriptId }, (now) =>
        now.some(({ _id, status }) => _id === messageId && status === wanted),
      ),
    );
  });

  // One `deciding.busy` serves all the proposals, so while one is being decided the buttons of any
  // other open one wait too.
  return (
    <View style={styles.chat}>
      {messages?.map((message) =>
        message.author === "person" ? (
          <Said key={message._id} mine>
            {message.words}
          </Said>
        ) : (
          <View key={message._id} style={styles.answer}>
            <Text style={[font.body, { color: theme.text }]}>{message.words}</Text>
            {message.proposal && (
              <Proposal
                message={message}
                proposal={message.proposal}
                current={current}
                busy={deciding.busy}
                onDecide={(approve) => deciding.run(message._id, approve)}
              />
            )}
          </View>
        ),
      )}
      {!!asked && (
        <>
          <Said mine>{asked}</Said>
          <View style={styles.line}>
            <ActivityIndicator color={theme.primary} />
            <Text style={[font.subhead, { color: theme.muted }]}>Zovri is writing the change…</Text>
          </View>
        </>
      )}
      {!!runId && (
        <View>
          <Text style={[font.subhead, { color: theme.muted }]}>
            What that run did goes with this, so Zovri can see why it stopped.
          </Text>
          <TextAction label="Leave it out" onPress={() => setRunId(undefined)} />
        </View>
      )}
      <Field
        label="What should be different"
        placeholder="Only for corflute lines, and 3 mm bleed"
        multiline
        goesOn
        maxLength={4000}
        value={words}
        onChangeText={setWords}
      />
      <Button
        label="Ask"
        detail="Uses a few credits"
        icon="arrow-up"
        disabled={!words.trim()}
        busy={busy}
        onPress={send}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  chat: { gap: space.md },
  answer: { gap: space.sm },
  line: { flexDirection: "row", alignItems: "center", gap: space.sm },
});
