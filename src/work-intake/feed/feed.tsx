/*
 * Shows managers one list of all that waits on them, and others a way back to Home. The cards read
 * from the server pass through fixed places, the cards kept for their questions, the hidden keys
 * and the filter, and get their day headings last. The actions made here go down to the cards
 * through a provider, and what they hide comes back up as the set that the list is filtered by.
 * Whenever rows leave, the screen rests for a moment, so that a quick second tap doesn't land on
 * what moved up.
 */
import type { FlashListRef } from "@shopify/flash-list";
import { useRef, useState } from "react";
import { RefreshControl, StyleSheet, Text, View } from "react-native";
import { openAddressInstead } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { FeedCard, FeedKind, FeedNews } from "@/records/feed-cards";
import { Button } from "@/screen-kit/button";
import { Segments } from "@/screen-kit/choosing/segments";
import { List } from "@/screen-kit/lists/list";
import { OnlyFor } from "@/screen-kit/only-for";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { useRest } from "@/screen-kit/page/use-rest";
import { Empty, Problem } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useSaid } from "@/screen-kit/toast";
import { useToday } from "@/screen-kit/use-now";
import { sum } from "@/words/sum";
import { LeftWords } from "../approvals/left-words";
import { FeedReplies, useKeptCards } from "./asking/feed-replies";
import { ZovriWorking } from "./asking/zovri-working";
import { FeedCardView } from "./cards/feed-card";
import { FeedActionsProvider, useActing } from "./feed-actions";
import { FEED_KINDS } from "./feed-kinds";
import { entriesOf, type FeedEntry, inPlace, type Places, placesWith } from "./feed-order";

const FEED_REFUSAL = "The Feed is only for owners and admins for now.";

/** What waits on an owner or admin, card by card. */
export function Feed() {
  const others = (
    <Empty
      icon="lock-closed-outline"
      title={FEED_REFUSAL}
      action={<Button label="Go to Home" kind="secondary" onPress={() => openAddressInstead("/")} />}
    />
  );
  return (
    <OnlyFor may={({ manager }) => manager} others={others}>
      <FeedReplies>
        <ManagersFeed />
      </FeedReplies>
    </OnlyFor>
  );
}

/**
 * Apart from Feed so that its hooks, the read of the feed among them, run only for those who may
 * see it and inside FeedReplies.
 */
function ManagersFeed() {
  const read = useRpc("feed:news");
  const { say, bar } = useSaid();
  const actions = useActing(say);
  const { cover, rest } = useRest();
  useRowsLeave(actions.hidden.size, rest);
  // Steps of a whole job aren't in the hidden set, so their number is watched on its own: two jobs
  // with 2 and 1 steps give 3, and taking one gives 2.
  useRowsLeave(sum((read.data?.cards ?? []).map(stepsOn)), rest);
  const [filter, setFilter] = useState<FeedKind | "all">("all");
  const list = useRef<FlashListRef<FeedEntry>>(null);
  const today = useToday();

  // Until the first answer there is no data, and these defaults let the rest run on an empty feed.
  const { cards = [], counts = {}, missing = [] }: Partial<FeedNews> = read.data ?? {};
  const [known, setKnown] = useState<Places>(new Map());
  const places = placesWith(known, cards);
  // Setting state while rendering makes React render again at once with the new places. It ends
  // there, because placesWith returns the very same map when no card is new; a fresh map each time
  // would loop for ever.
  if (places !== known) setKnown(places);

  // Kept cards are put back before the filter, so they too obey the chosen kind and the hidden
  // keys. Keys of single rows, such as "field:f7", match no card here and leave the card itself
  // standing.
  const shown = useKeptCards(inPlace(cards, places)).filter(
    ({ card }) => !actions.hidden.has(card.key) && (filter === "all" || card.kind === filter),
  );
  // The days are worked out after filtering. Done earlier, a heading would vanish along with a
  // hidden card that carried it.
  const entries = entriesOf(shown, today);
  const scrollTo = (cardKey: string) => {
    const index = entries.findIndex(({ card }) => card.key === cardKey);
    // A card that is filtered out or hidden has no index; the list then goes to its top instead.
    if (index < 0) list.current?.scrollToOffset({ offset: 0, animated: true });
    else list.current?.scrollToIndex({ index, animated: true, viewOffset: -space.sm });
  };

  // A failed read takes over the whole screen, whereas a feed that was read in part still shows,
  // with a line naming what is missing.
  if (read.error) return <Problem error={read.error} retry={read.refetch} />;
  return (
    <FeedActionsProvider value={actions}>
      <Tabs counts={counts} value={filter} onChange={setFilter} />
      <List
        ref={list}
        data={entries}
        keyExtractor={({ card }) => card.key}
        growsAtTop
        renderItem={({ item, index }) => <Entry entry={item} isFirst={!index} />}
        ItemSeparatorComponent={Gap}
        contentContainerStyle={styles.list}
        refreshControl={<RefreshControl refreshing={!!read.data && read.isFetching} onRefresh={read.refetch} />}
        ListHeaderComponent={
          <>
            <ZovriWorking onOpen={scrollTo} />
            {missing.length > 0 && <Missing words={missing} />}
            <LeftWords
              handled={actions.handled}
              waiting={missing.length ? undefined : cards.flatMap(approvalsOf)}
              onForget={(id) => actions.handle(id, {})}
            />
            {/* Not in the first entry, which would grow smaller when another comes before it. */}
            {entries[0] && <Day words={entries[0].day} />}
          </>
        }
        empty={
          read.data ? (
            <Empty
              icon="checkmark-done-outline"
              title="Nothing waiting on you"
              body="New requests, suggestions on jobs and alerts show up here as they come in."
            />
          ) : (
            <Placeholders />
          )
        }
      />
      {cover}
      {bar}
    </FeedActionsProvider>
  );
}

/** The steps proposed for a job as a whole leave once they are taken, and aren't hidden before. */
const stepsOn = (card: FeedCard) => (card.kind === "job" ? (card.whole?.length ?? 0) : 0);

/**
 * The empty list drops out in flatMap, so only the ids of drafts remain. They are passed on just
 * when nothing is missing: in a feed read in part, a draft's absence doesn't mean that it has
 * gone.
 */
const approvalsOf = (card: FeedCard) => ("approval" in card ? card.approval._id : []);

interface TabsProps {
  counts: NonNullable<FeedNews["counts"]>;
  value: FeedKind | "all";
  onChange: (filter: FeedKind | "all") => void;
}

/** A filter for each kind that there is something of. */
function Tabs({ counts, value, onChange }: TabsProps) {
  const total = sum(Object.values(counts));
  if (!total) return null;
  // A kind with a count of 0, or with none, gives no filter; the rest keep the order of
  // FEED_KINDS. With 2 requests and 1 alert the options are Everything 3, Requests 2 and Alerts 1.
  const kinds = FEED_KINDS.flatMap(({ key, tab: label }) => (counts[key] ? { key, label, count: counts[key] } : []));
  return (
    <View style={styles.tabs}>
      <Segments
        options={[{ key: "all" as const, label: "Everything", count: total }, ...kinds]}
        value={value}
        onChange={onChange}
      />
    </View>
  );
}

/**
 * The first entry leaves out its day, because the list's header draws that one.
 */
const Entry = ({ entry, isFirst }: { entry: FeedEntry; isFirst: boolean }) => (
  <>
    {!isFirst && <Day words={entry.day} />}
    <FeedCardView entry={entry} />
  </>
);

/**
 * Most entries share the day of the one above and come without words; nothing is drawn for them.
 */
function Day({ words }: { words?: string }) {
  const { text } = useTheme();
  return (
    words && (
      <Text accessibilityRole="header" style={[font.headline, styles.day, { color: text }]}>
        {words}
      </Text>
    )
  );
}

/**
 * The names come from the server and are strung together with commas, so two of them read "the
 * alerts, drafts".
 */
function Missing({ words }: { words: string[] }) {
  const { muted } = useTheme();
  return (
    <Text style={[font.subhead, styles.missing, { color: muted }]}>
      Couldn't read the {words.join(", ")} just now, so they aren't here.
    </Text>
  );
}

const Gap = () => <View style={styles.gap} />;

/** Where the first cards will be. */
function Placeholders() {
  const { input } = useTheme();
  // Grouped as one element, so a screen reader says "Loading the feed" once and doesn't step
  // through three blank boxes.
  return (
    <View accessible accessibilityLabel="Loading the feed" style={styles.placeholders}>
      {[1, 2, 3].map((card) => (
        <View key={card} style={[styles.placeholder, { backgroundColor: input }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { paddingVertical: space.sm },
  list: { paddingHorizontal: space.lg, paddingBottom: 96 },
  missing: { paddingBottom: space.md },
  day: { paddingVertical: space.sm },
  gap: { height: space.md },
  placeholders: { gap: space.md },
  placeholder: { height: 150, borderRadius: 14 },
});
