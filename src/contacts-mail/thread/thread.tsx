/*
 * Reads one conversation by the id in the route and draws it as a page, with the reply bar
 * beneath. Conversation brings the hooks together: useFiling knows the job, useMore builds the
 * menus from that, and useThreadState changes the state. What is started from the header or the
 * state line goes through one shared action, whose busy flag the state line and the "Bring back"
 * button show.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { openLink } from "@/platform/links";
import { subjectWords, type ThreadDetail } from "@/records/mail";
import { byEmail } from "@/records/mail-text";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Loaded } from "@/screen-kit/loaded";
import { NoHeaderButtons } from "@/screen-kit/page/no-header-buttons";
import { Page } from "@/screen-kit/page/page";
import { type Refetch, useRefresh } from "@/screen-kit/page/use-refresh";
import { Deletable } from "@/screen-kit/saving/deletable";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { clock, day } from "@/screen-kit/words";
import { bringBack } from "../bring-back";
import { FiledOn } from "./filed-on";
import { MessageCard } from "./message-card";
import { OldMail } from "./old-mail";
import { ReplyBar } from "./reply-bar";
import { StateLine } from "./state-line";
import { ThreadPeople } from "./thread-people";
import { useFiling } from "./use-filing";
import { useMore } from "./use-more";
import { useReadMark } from "./use-read-mark";
import { useThreadState } from "./use-thread-state";

/** One e-mail conversation, to read, answer and file. */
export function Thread() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <Deletable>
      <ThreadScreen id={id} />
    </Deletable>
  );
}

/**
 * A component of its own beneath Deletable, whose module also gives the useDeleteAndLeave that
 * useMore calls further down.
 */
function ThreadScreen({ id }: { id: string }) {
  // useFiling and useMore ask this same question again after a failed save, to see whether the
  // change did land.
  const read = useRpc("inbox:getThread", { threadId: id });
  // A deleted conversation can still be read and brought back, but not answered: without detail
  // the reply bar shows only text that was already begun, and won't send it.
  const isOpen = !!read.data && read.data.thread.state !== "deleted";
  // The reply bar stands outside Loaded, so it stays mounted, with its half-written text, when the
  // conversation turns out to be gone.
  return (
    <>
      <Loaded read={read} gone={<NoThread />}>
        {(detail) => <Conversation detail={detail} isAsNow={!read.isFetching && !read.error} refetch={read.refetch} />}
      </Loaded>
      <ReplyBar threadId={id} detail={isOpen ? (read.data ?? undefined) : undefined} />
    </>
  );
}

const NoThread = () => (
  <>
    <NoHeaderButtons />
    <Empty icon="mail-outline" title="This email isn't here any more" />
  </>
);

interface ConversationProps {
  detail: ThreadDetail;
  /** No newer answer is waited for, and none failed to come. */
  isAsNow: boolean;
  refetch: Refetch;
}

/**
 * Drawn only once there is a detail, so the hooks below can count on a thread. people and
 * notSorted may be missing, and then count as nobody and none.
 */
function Conversation({ detail, isAsNow, refetch }: ConversationProps) {
  const theme = useTheme();
  const now = useNow();
  const { thread, messages, entity, people = [], notSorted = 0 } = detail;
  // Undefined until it has come; up to then no message is marked "(you)".
  const myEmail = useRpc("me:get").data?.email;
  // A snooze that has run out counts as none, both for the line under the state and for
  // useThreadState.
  const snoozedUntil = thread.snoozedUntil && thread.snoozedUntil > now ? thread.snoozedUntil : undefined;
  const refresh = useRefresh({ refetch });

  // One change at a time.
  const change = useAction((work: () => unknown) => work());
  const { pickState, markDone } = useThreadState(thread, snoozedUntil);
  const filing = useFiling(detail);
  // The menus are made from what filing offers, so filing has to come first. Marking as unread
  // goes in as a function, to run only when it is chosen. useReadMark is told whether the detail
  // is up to date, because an older copy may be on screen while a newer answer is awaited.
  const { more, wrongJob, link } = useMore(detail, filing, useReadMark(thread, isAsNow));
  // One map for all the cards, so that each can look its sender up by address instead of going
  // through the list.
  const known = byEmail(people);

  // Opening the menu is itself the change that is run. more waits for whatever is chosen, so the
  // change lasts from the tap until that work is done.
  const headerRight = () => (
    <View style={styles.more}>
      <TextAction label="More" accessibilityLabel="More for this email" onPress={() => change.run(more)} />
    </View>
  );
  // The header title stays empty because the subject stands in the page, where it can be selected.
  // A deleted conversation shows the way back in place of its state line, and its snooze isn't
  // mentioned.
  return (
    <Page {...refresh}>
      <Stack.Screen options={{ title: "", headerRight }} />
      <View style={styles.head}>
        <Text selectable accessibilityRole="header" style={[font.title, { color: theme.text }]}>
          {subjectWords(thread.subject)}
        </Text>
        {thread.state === "deleted" ? (
          <Callout
            tone="danger"
            icon="trash-outline"
            actions={
              <Button
                label="Bring back"
                kind="secondary"
                size="sm"
                busy={change.busy}
                onPress={() => change.run(() => bringBack(thread._id))}
              />
            }
          >
            This email is deleted. It isn't in the inbox or on any job's mail.
          </Callout>
        ) : (
          <StateLine
            thread={thread}
            onState={() => change.run(pickState)}
            onDone={() => change.run(markDone)}
            busy={change.busy}
          />
        )}
        {snoozedUntil && thread.state !== "deleted" && (
          <Text style={[font.subhead, { color: theme.muted }]}>
            {`Snoozed: back in the inbox ${day(snoozedUntil, now)}, ${clock(new Date(snoozedUntil))}, or sooner if they reply.`}
          </Text>
        )}
      </View>
      <FiledOn entity={entity} filing={filing} onWrongJob={() => change.run(wrongJob)} />
      {!!thread.summary && <Text style={[font.callout, styles.summary, { color: theme.muted }]}>{thread.summary}</Text>}
      {notSorted > 0 && <OldMail threadId={thread._id} count={notSorted} />}
      <ThreadPeople people={people} />
      <Section>
        <LongRows
          data={messages}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item }) => <MessageCard message={item} people={known} myEmail={myEmail} now={now} />}
          inset={0}
        />
      </Section>
      {link && <Button label={link.label} icon="open-outline" kind="plain" onPress={() => openLink(link.url)} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  more: { paddingHorizontal: space.sm },
  head: { gap: space.md },
  summary: { fontStyle: "italic" },
});
