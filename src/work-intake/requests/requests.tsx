/*
 * Lists requests by scope and status, and lets the user open, dismiss or convert them one at a
 * time, or dismiss several together. Scope and status feed the query, so a change of either reads
 * another list; the picks are made from the rows of that list. Actions report through one toast,
 * which can carry an Undo. The sheet for making a job hangs on a request held in state, apart from
 * the list.
 */
import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobCandidate, RequestScope, RequestStatus } from "@/records/job-candidates";
import { BottomBar } from "@/screen-kit/bottom-bar";
import { Button } from "@/screen-kit/button";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { Segments } from "@/screen-kit/choosing/segments";
import { usePicks } from "@/screen-kit/choosing/use-picks";
import { List } from "@/screen-kit/lists/list";
import { Loaded } from "@/screen-kit/loaded";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { useRest } from "@/screen-kit/page/use-rest";
import { Empty } from "@/screen-kit/screen-states";
import { TextAction } from "@/screen-kit/text-action";
import { space, useTheme } from "@/screen-kit/theme";
import { useSaid } from "@/screen-kit/toast";
import { useAction } from "@/screen-kit/use-action";
import { MOST_REQUESTS } from "./decide";
import { MailSortingStatus, useMailSorting } from "./mail-sorting";
import { MakeJob } from "./make-job";
import { nothingWords } from "./nothing-words";
import { RequestCard } from "./request-card";
import { useRequestActions } from "./use-request-actions";

/**
 * The keys are what the server is asked for, the labels what people read: a converted request is
 * called "Closed".
 */
const STATUSES: { key: RequestStatus; label: string }[] = [
  { key: "open", label: "Waiting" },
  { key: "dismissed", label: "Dismissed" },
  { key: "converted", label: "Closed" },
];

/** The new work that was found in the mail, for somebody to decide what becomes of it. */
export function Requests() {
  const theme = useTheme();
  // A request named in the address is just marked as focused on its card. It doesn't change the
  // scope or status, so nothing is marked if it isn't in the list on show.
  const { request: linked } = useLocalSearchParams<{ request?: string }>();
  const [scope, setScope] = useState<RequestScope>("shared");
  const [status, setStatus] = useState<RequestStatus>("open");
  const isWaiting = status === "open";
  const read = useRpc("jobCandidates:list", { status, scope, limit: MOST_REQUESTS });
  // Counted apart from the list, so both scopes can show a number while one of them is being read.
  // Until it arrives the numbers are undefined.
  const count = useRpc("jobCandidates:count").data;
  const sorting = useMailSorting(isWaiting);
  // Before the first answer there are no rows to pick from, hence the empty list.
  const picks = usePicks(read.data ?? []);
  // A copy of the request, so the sheet can stay open when the list is read again and no longer
  // has it.
  const [toMake, setToMake] = useState<JobCandidate>();
  const { say, bar } = useSaid();
  // Undo is optional. Without it, actions is undefined and the toast is text alone.
  const actions = useRequestActions((text, undo) => say({ text, actions: undo && [undo] }));
  const { cover, rest } = useRest();
  // Tells the page when the number of rows changes, along with the rest that it hands out. A list
  // that hasn't loaded counts as 0.
  useRowsLeave(read.data?.length ?? 0, rest);
  // It stands over the list.
  useRowsLeave(Number(!!sorting), rest);
  const { run: refresh, busy: refreshing } = useAction(read.refetch);
  // Picking ends only when dismissMany gives a truthy result. Otherwise the picks stay, so the
  // same ones can be tried again without choosing them anew.
  const { run: dismiss, busy: dismissing } = useAction(async () => {
    if (await actions.dismissMany(picks.picked.map(({ _id }) => _id))) picks.stop();
  });

  // Wraps a setter for the two switches above the list, for a scope as well as a status.
  const show =
    <Key,>(set: (key: Key) => void) =>
    (key: Key) => {
      // Picks belong to the list they were made in. Without this, requests picked under "Shared"
      // could still be counted after moving to "Private".
      picks.stop();
      set(key);
    };
  // For picked, undefined and false differ: undefined means that picking is off, false that it is
  // on and this card isn't chosen.
  const card = (request: JobCandidate) => (
    <RequestCard
      candidate={request}
      focused={request._id === linked}
      picked={picks.isOn ? picks.has(request._id) : undefined}
      onPick={() => picks.toggle(request._id)}
      onBringBack={() => actions.undismiss(request)}
      onOpen={() => openScreen("/requests/[id]", { id: request._id })}
      onMake={() => setToMake(request)}
      onNotAJob={() => actions.notAJob(request)}
      onSameJob={(same) => actions.sameJob(request, same)}
    />
  );
  // Picking starts with two rows or more, as one can be dismissed from its card. Once it is on the
  // button stays, even if the list shrinks to one row, because it is also the way to cancel.
  const mayPick = isWaiting && (picks.isOn || (read.data?.length ?? 0) > 1);
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <SegmentedControl
        options={[
          { key: "shared", label: "Shared", count: count?.shared },
          { key: "private", label: "Private", count: count?.private },
        ]}
        value={scope}
        onChange={show(setScope)}
        style={styles.scope}
      />
      <Segments options={STATUSES} value={status} onChange={show(setStatus)} />
      {mayPick && (
        <View style={styles.pick}>
          <TextAction label={picks.isOn ? "Cancel" : "Pick several"} onPress={picks.isOn ? picks.stop : picks.start} />
        </View>
      )}
      <View style={styles.list}>
        <Loaded read={read} live>
          {(requests) => (
            <List
              // Another choice begins at its top.
              key={`${scope} ${status}`}
              data={requests}
              keyExtractor={({ _id }) => _id}
              growsAtTop
              renderItem={({ item }) => card(item)}
              ItemSeparatorComponent={Gap}
              ListHeaderComponent={sorting && <MailSortingStatus sorting={sorting} />}
              empty={<Empty icon="file-tray-outline" {...nothingWords(status, scope, !!sorting)} />}
              refreshing={refreshing}
              onRefresh={refresh}
              contentContainerStyle={styles.cards}
            />
          )}
        </Loaded>
        {cover}
        {bar}
      </View>
      {picks.picked.length > 0 && (
        <BottomBar>
          <Button label={`Dismiss ${picks.picked.length}`} kind="danger" busy={dismissing} onPress={dismiss} />
        </BottomBar>
      )}
      {toMake && <MakeJob candidate={toMake} onClose={() => setToMake(undefined)} open={openJob} />}
    </View>
  );
}

/**
 * Defined outside Requests so that it remains the same component from one render to the next; made
 * inside, it would be mounted anew each time.
 */
const Gap = () => <View style={styles.gap} />;

/**
 * The list takes the height that is left, so the bar for dismissing pushes it up and doesn't lie
 * over its last rows.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
  scope: { marginHorizontal: space.lg },
  pick: { alignItems: "flex-end", paddingHorizontal: space.lg },
  list: { flex: 1 },
  cards: { paddingHorizontal: space.lg, paddingBottom: 96 },
  gap: { height: space.md },
});
