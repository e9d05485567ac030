import type { FlashListRef } from "@shopify/flash-list";
import { useLocalSearchParams, useNavigation } from "expo-router";
import { useDeferredValue, useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Segments } from "@/screen-kit/choosing/segments";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { space, useTheme } from "@/screen-kit/theme";
import { JobCards, type JobCardsRow } from "./job-cards";
import { JobsHeader } from "./jobs-header";
import { isStage, scopeOf, segmentsFor } from "./scope";
import { useJobCards } from "./use-job-cards";

/** The business's jobs, narrowed by where they are up to and by a search. */
export function JobsList() {
  const theme = useTheme();
  const [typed, setTyped] = useState("");
  const [segment, setSegment] = useSegment(() => setTyped(""));
  const ownQuotes = useOwnQuotes();
  const counts = useRpc("entities:jobStageCounts").data;
  const prices = useRpc("pricing:mayISee").data === true;
  const scope = scopeOf(segment, ownQuotes);
  const isScopeKnown = ownQuotes !== undefined || isStage(scope);
  const read = useJobCards(scope, useTypingPause(typed), isScopeKnown);
  // A letter shows before the cards, which come after it.
  const searching = useDeferredValue(typed !== "");
  const list = useRef<FlashListRef<JobCardsRow>>(null);
  const toTop = () => list.current?.scrollToOffset({ offset: 0, animated: false });
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <JobsHeader />
      <SearchField
        value={typed}
        onChangeText={(text) => {
          toTop();
          setTyped(text);
        }}
        placeholder="Job number, name or customer"
        found={read.isPending || read.isPlaceholderData ? null : read.data?.length}
      />
      <Segments
        options={segmentsFor(ownQuotes, counts)}
        value={scope}
        onChange={(key) => {
          toTop();
          setSegment(key);
        }}
      />
      <Loaded read={read}>
        {(cards) => (
          <JobCards
            ref={list}
            cards={cards}
            scope={scope}
            prices={prices}
            searching={searching}
            refetch={read.refetch}
          />
        )}
      </Loaded>
    </View>
  );
}

/** Whether the business's quotes have numbers of their own, as soon as that is known. */
function useOwnQuotes(): boolean | undefined {
  const { data, isPending, failureCount } = useRpc("orgs:get");
  // The jobs don't wait for a business that can't be read.
  return isPending && failureCount === 0 ? undefined : data?.settings?.numbering?.quotes === "own";
}

/** The chosen segment. A link's stage leaves the address once it is chosen, so that the same link is seen again. */
function useSegment(onLink: () => void) {
  const navigation = useNavigation<{ setParams: (params: { stage?: string }) => void }>();
  const { stage } = useLocalSearchParams<{ stage?: string }>();
  const [segment, setSegment] = useState(stage || "open");
  const follow = useEffectEvent((linked: string) => {
    setSegment(linked);
    onLink();
    navigation.setParams({ stage: undefined });
  });
  useEffect(() => {
    if (stage) follow(stage);
  }, [stage]);
  return [segment, setSegment] as const;
}

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
});
