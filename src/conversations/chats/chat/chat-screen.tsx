import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useRef } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { didItLand } from "@/app-frame/saving/did-it-land";
import type { AssistantChat } from "@/records/chats";
import { Announced } from "@/screen-kit/announced";
import { Button } from "@/screen-kit/button";
import { FlowingText } from "@/screen-kit/flowing-text";
import { type ConversationHandle, ConversationList } from "@/screen-kit/lists/conversation-list";
import { Live } from "@/screen-kit/live";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { useKept } from "@/screen-kit/saving/use-kept";
import { Empty } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { WriteBar } from "@/screen-kit/write-bar";
import { chatMeta, isAboutPrices, isShared } from "../chat-words";
import { saveChat } from "../save-chat";
import { ChatEntry, type PendingItem } from "./chat-entry";
import { type Draft, isBlank, NOTHING_TYPED, previewOf } from "./draft";
import { Tray } from "./tray";
import { useAttaching } from "./use-attaching";
import { useChat } from "./use-chat";
import { useChatMenu } from "./use-chat-menu";
import { useFileActions } from "./use-file-actions";
import { useSending } from "./use-sending";

/** A conversation with the assistant about one thing, alone or with others. */
export function ChatScreen() {
  const theme = useTheme();
  const { id } = useLocalSearchParams<{ id: string }>();
  const { read, askedLately, markAsked } = useChat(id);
  const chat = read.data;
  const conversation = useRef<ConversationHandle>(null);
  const [draft, change] = useKept<Draft>(`draft in chat ${id}`, NOTHING_TYPED);
  const { send, busy, outgoing } = useSending({ conversationId: id, chat, draft, change, markAsked });
  const { attach, attaching, uploads } = useAttaching(id, change);
  const openMenu = useChatMenu(id, chat);
  const openFile = useFileActions(id, chat?.pinnedTo?.kind === "project" ? chat.pinnedTo : undefined);
  const stop = useAction(() =>
    saveChat("chats:stop", { conversationId: id }).catch(
      didItLand("chats:get", { conversationId: id }, (now) => !now.busy),
    ),
  );

  const menu = () => <HeaderButton icon="ellipsis-horizontal-circle" label="More for this chat" onPress={openMenu} />;
  return (
    <>
      <Stack.Screen options={{ title: chat?.title || "Chat", headerRight: chat ? menu : undefined }} />
      <Live read={read}>
        <View style={styles.body}>
          <Loaded read={read}>
            {(now) => (
              <>
                <FlowingText style={[font.footnote, styles.meta, { color: theme.muted }]}>{chatMeta(now)}</FlowingText>
                <ConversationList
                  ref={conversation}
                  data={entriesOf(now, outgoing)}
                  keyExtractor={({ kind, id }) => `${kind} ${id}`}
                  renderItem={({ item }) => <ChatEntry item={item} isShared={isShared(now)} onFile={openFile} />}
                  ListEmptyComponent={
                    <Empty icon="chatbubbles-outline" title="Nothing here yet" body={emptyWords(now)} />
                  }
                  ListFooterComponent={isThinking(now, askedLately) ? <Thinking /> : null}
                />
              </>
            )}
          </Loaded>
        </View>
        {chat?.archived && <Archived id={id} />}
        {chat && !chat.archived && (
          <>
            <Tray draft={draft} uploads={uploads} change={change} />
            <WriteBar
              value={draft.text}
              onChangeText={(text) => change((now) => ({ ...now, text }))}
              label="Write a message"
              placeholder={isShared(chat) ? "Tag @Zovri when you want it to answer" : "Message Zovri"}
              left={
                <HeaderButton
                  icon="add-circle-outline"
                  label="Add a photo, a file or a job"
                  disabled={attaching}
                  onPress={attach}
                />
              }
              middle={chat.busy && <Button label="Stop" kind="secondary" busy={stop.busy} onPress={stop.run} />}
              busy={busy}
              disabled={isBlank(draft) || attaching || !!uploads.underWay || uploads.left > 0}
              onSend={() => {
                conversation.current?.goToEnd();
                send(draft);
              }}
            />
          </>
        )}
      </Live>
    </>
  );
}

const entriesOf = ({ items = [] }: AssistantChat, outgoing?: Draft) =>
  outgoing ? [...items, { kind: "pending", id: "pending", body: previewOf(outgoing) } satisfies PendingItem] : items;

const isThinking = ({ busy, items = [] }: AssistantChat, askedLately: boolean) =>
  busy || (askedLately && items.at(-1)?.kind !== "helper");

function emptyWords(chat: AssistantChat): string {
  if (isShared(chat)) return "Write to the people in this chat. Tag @Zovri when you want it to answer.";
  return isAboutPrices(chat)
    ? "Your own chat about this job's prices. Auto price shows its working here as it goes, and you can ask for changes, like “they get 10% off”."
    : "Ask Zovri anything about your work. Add people from the menu at the top when you want others in.";
}

function Thinking() {
  const theme = useTheme();
  return (
    <Announced style={styles.thinking}>
      <ActivityIndicator size="small" color={theme.primary} />
      <Text style={[font.callout, { color: theme.muted }]}>Thinking…</Text>
    </Announced>
  );
}

function Archived({ id }: { id: string }) {
  const theme = useTheme();
  const { run, busy } = useAction(() =>
    saveChat("chats:unarchive", { conversationId: id }).catch(
      didItLand("chats:get", { conversationId: id }, ({ archived }) => !archived),
    ),
  );
  return (
    <View style={[styles.archived, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <Text style={[font.callout, styles.words, { color: theme.muted }]}>This chat is archived.</Text>
      <Button label="Bring back" kind="secondary" size="sm" busy={busy} onPress={run} />
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  meta: { textAlign: "center", paddingHorizontal: space.lg, paddingVertical: space.sm },
  thinking: { flexDirection: "row", gap: space.sm, paddingHorizontal: space.lg, paddingVertical: 6 },
  archived: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    padding: space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1 },
});
