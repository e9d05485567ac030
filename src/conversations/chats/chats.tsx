import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { ChatSummary } from "@/records/chats";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { Dot } from "@/screen-kit/dot";
import { Hint } from "@/screen-kit/hint";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { chatMeta } from "./chat-words";
import { StartChat } from "./start-chat";

const SEGMENTS = [
  { key: "open", label: "Your chats" },
  { key: "archived", label: "Archived" },
] as const;

type Segment = (typeof SEGMENTS)[number]["key"];

/** The conversations with the assistant that are each about one thing. */
export function Chats() {
  const [segment, setSegment] = useState<Segment>("open");
  const isOpen = segment === "open";
  const read = useRpc("chats:list", { archived: !isOpen }, { refetchInterval: 15_000 });
  const { run: refresh, busy } = useAction(() => read.refetch());
  return (
    <Page onRefresh={refresh} refreshing={busy}>
      <SegmentedControl options={SEGMENTS} value={segment} onChange={setSegment} />
      {/* What was typed there waits while the others are looked through. */}
      <View style={!isOpen && styles.away}>
        <StartChat />
      </View>
      <Loaded read={read} live>
        {(chats) => (
          <>
            <Section title={isOpen ? "Your chats" : "Archived chats"}>
              {chats.length ? (
                <Rows>
                  {[...chats]
                    .sort((a, b) => b.lastMessageAt - a.lastMessageAt)
                    .map((chat) => (
                      <ChatRow key={chat._id} chat={chat} />
                    ))}
                </Rows>
              ) : (
                <NoChats isOpen={isOpen} />
              )}
            </Section>
            {isOpen && chats.length > 0 && (
              <Hint centred>Your everyday assistant is still under Assistant. Chats are for one thing at a time.</Hint>
            )}
          </>
        )}
      </Loaded>
    </Page>
  );
}

function ChatRow({ chat }: { chat: ChatSummary }) {
  const { _id, title, preview, lastMessageAt, unread } = chat;
  const theme = useTheme();
  const now = useNow();
  return (
    <Row
      whole="names"
      title={title || "New chat"}
      subtitle={preview}
      meta={chatMeta(chat)}
      detail={when(lastMessageAt, now)}
      bold={unread}
      left={<Dot color={unread ? theme.primary : undefined} size={8} />}
      rightLabel={unread ? "New messages" : undefined}
      onPress={() => openScreen("/chats/[id]", { id: _id })}
    />
  );
}

const NoChats = ({ isOpen }: { isOpen: boolean }) =>
  isOpen ? (
    <Empty
      icon="chatbubbles-outline"
      title="No chats yet"
      body="Type above to start one. A chat is just you and Zovri until you add someone. Open a job and tap More → New chat about this job to start one about that job."
    />
  ) : (
    <Empty
      icon="archive-outline"
      title="Nothing archived"
      body="Chats you archive wait here. Open one and tap Bring back to carry on."
    />
  );

const styles = StyleSheet.create({ away: { display: "none" } });
