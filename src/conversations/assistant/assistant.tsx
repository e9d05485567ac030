import { useLocalSearchParams, useNavigation } from "expo-router";
import { Stack } from "expo-router/stack";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { ConversationHandle } from "@/screen-kit/lists/conversation-list";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { WriteBar } from "@/screen-kit/write-bar";
import { Conversation } from "./conversation";
import { FailureStrip } from "./failure-strip";
import { MentionList } from "./mentions/mention-list";
import { useMentions } from "./mentions/use-mentions";
import { isBusy, type Pending } from "./pending";
import { useAsking } from "./use-asking";
import { openAnew, useSession } from "./use-session";

/** The user's everyday conversation with the assistant. */
export function Assistant() {
  const { focus } = useLocalSearchParams<{ focus?: string }>();
  const conversation = useRef<ConversationHandle>(null);
  const [sent, setSent] = useState<Pending>();
  const session = useSession((events) => isBusy(events, sent));
  const mentions = useMentions();
  const { ask, busy, onItsWay, failure, forgetFailure } = useAsking({
    events: session.events,
    mentions,
    setPending: setSent,
  });
  const problem = failure || session.notOpened?.message;
  useGivenQuestion(!session.read.isPending, (question) => mentions.change(() => question));

  const send = (text: string) => {
    conversation.current?.goToEnd();
    ask(text);
  };
  const tryAgain = () => {
    if (mentions.text.trim()) return send(mentions.text);
    forgetFailure();
    openAnew();
  };
  return (
    <>
      <Stack.Screen options={{ title: "Your assistant", headerRight: HeaderActions }} />
      <View style={styles.body}>
        <Conversation ref={conversation} session={session} pending={sent ?? onItsWay} onAsk={send} />
      </View>
      {problem ? (
        <FailureStrip words={problem} onRetry={tryAgain} />
      ) : (
        session.isMissingEarlier && (
          <FailureStrip words="Couldn't load the earlier messages. Try again." onRetry={session.showEarlier} />
        )
      )}
      <MentionList at={mentions} />
      <WriteBar
        {...mentions.box}
        label="Message your assistant"
        placeholder="Ask anything, or type @ to name a job…"
        autoFocus={focus === "1"}
        busy={busy}
        disabled={!mentions.text.trim()}
        onSend={() => send(mentions.text)}
      />
    </>
  );
}

const HeaderActions = () => (
  <View style={styles.actions}>
    <HeaderButton icon="call-outline" label="Call Zovri" onPress={() => openScreen("/phone")} />
    <HeaderButton icon="chatbubbles-outline" label="Your chats" onPress={() => openScreen("/chats")} />
  </View>
);

/** A question that another screen has given along takes the place of what stands in the composer, to be looked at and sent. */
function useGivenQuestion(isReady: boolean, take: (question: string) => void): void {
  const { ask: question = "" } = useLocalSearchParams<{ ask?: string }>();
  const navigation = useNavigation<{ setParams: (params: { ask?: string }) => void }>();
  const given = isReady ? question.trim() : "";
  const onGiven = useEffectEvent(take);
  useEffect(() => {
    if (!given) return;
    onGiven(given);
    navigation.setParams({ ask: undefined });
  }, [given, navigation]);
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  actions: { flexDirection: "row" },
});
