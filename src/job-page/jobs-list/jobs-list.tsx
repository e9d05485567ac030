import type { FlashListRef } from "@shopify/flash-list";
import { useLocalSearchParams, useRouter } from "expo-router";
import { useDeferredValue, useRef, useState } from "react";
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
  const [segment, setSegment] = useSegment();
  const [typed, setTyped] = useState("");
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

/** The chosen segment. It is kept in the address, so that a link to another one is told apart from an old choice. */
function useSegment() {
  const router = useRouter();
  const { stage } = useLocalSearchParams<{ stage?: string }>();
  const [segment, setSegment] = useState(stage || "open");
  // A link without a stage leaves the choice as it is.
  if (stage && stage !== segment) setSegment(stage);
  return [segment, (key: string) => router.setParams({ stage: key })] as const;
}

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
});
