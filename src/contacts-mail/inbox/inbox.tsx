import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { List } from "@/screen-kit/lists/list";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { EmptyInbox } from "./empty-inbox";
import { InboxThread } from "./inbox-thread";
import { InboxViews } from "./inbox-views";
import { MailboxButton } from "./mailbox-button";
import { mailboxTitle, mailboxWords } from "./mailboxes";
import { threadsAsked } from "./showing";
import { TeamAddressLine } from "./team-address-line";
import { useMailboxes } from "./use-mailboxes";

/** The e-mail conversations of one mailbox at a time. */
export function Inbox() {
  const theme = useTheme();
  const now = useNow();
  const { mailbox, choices, delegates, otherNew, pickMailbox, pick } = useMailboxes();
  const [view, setView] = useState("all");
  const [filter, setFilter] = useState("any");
  const [typed, setTyped] = useState("");
  const showing = { view, filter, search: useTypingPause(typed.trim()) };
  const read = useRpc("inbox:listThreads", mailbox ? threadsAsked(mailbox, showing) : null, {
    refetchInterval: 60_000,
  });
  const unread = useRpc("inbox:unreadByView", mailbox ? { mailbox } : null);
  const connections = useRpc("connections:list", mailbox === "mine" ? {} : null);
  const refresh = useRefresh(read, [unread, ...(mailbox === "mine" ? [connections] : [])]);

  const headerRight = () =>
    mailbox && <MailboxButton names={mailboxWords(mailbox, delegates)} otherNew={otherNew} onPress={pickMailbox} />;
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <Stack.Screen
        options={{
          title: mailbox ? mailboxTitle(mailbox, delegates) : "Inbox",
          headerRight: choices.length > 1 ? headerRight : undefined,
        }}
      />
      <SearchField
        value={typed}
        onChangeText={setTyped}
        placeholder={filter === "deleted" ? "Search deleted emails" : "Search emails"}
        found={showing.search ? (read.isFetching ? null : read.data?.length) : undefined}
      />
      <InboxViews view={view} onView={setView} filter={filter} onFilter={setFilter} unread={unread.data?.counts} />
      <Loaded read={read}>
        {(threads) => (
          <List
            // Another mailbox or another choice begins at its top.
            key={`${mailbox} ${view} ${filter}`}
            data={threads}
            keyExtractor={({ _id }) => _id}
            growsAtTop
            renderItem={({ item }) => <InboxThread thread={item} now={now} />}
            ListHeaderComponent={mailbox === "shared" ? <TeamAddressLine /> : null}
            empty={
              <EmptyInbox
                {...showing}
                connections={mailbox === "mine" ? connections.data : undefined}
                onShared={choices.includes("shared") ? () => pick("shared") : undefined}
              />
            }
            {...refresh}
          />
        )}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
});
