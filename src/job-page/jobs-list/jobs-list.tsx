import type { FlashListRef } from "@shopify/flash-list";
import { useLocalSearchParams, useRouter } from "expo-router";
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/use-rpc";
import { Loading, Problem } from "@/screen-kit/screen-states";
import { SearchField } from "@/screen-kit/search-field";
import { Segments } from "@/screen-kit/segments";
import { space, useTheme } from "@/screen-kit/theme";
import { useTypingPause } from "@/screen-kit/use-typing-pause";
import { JobCards, type JobCardsRow } from "./job-cards";
import { JobsHeader } from "./jobs-header";
import { scopeOf, segmentsFor } from "./scope";
import { useJobCards } from "./use-job-cards";

/** The business's jobs, narrowed by where they are up to and by a search. */
export function JobsList() {
  const theme = useTheme();
  const [segment, setSegment] = useSegment();
  const [typed, setTyped] = useState("");
  const ownQuotes = useRpc("orgs:get").data?.settings?.numbering?.quotes === "own";
  const counts = useRpc("entities:jobStageCounts").data;
  const scope = scopeOf(segment, ownQuotes);
  const { data: cards, error, isPending, isPlaceholderData, refetch } = useJobCards(scope, useTypingPause(typed));
  const searching = typed !== "";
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
        found={isPending || isPlaceholderData ? null : cards?.length}
      />
      <Segments
        options={segmentsFor(ownQuotes, counts)}
        value={scope}
        onChange={(key) => {
          toTop();
          setSegment(key);
        }}
      />
      {cards ? (
        <JobCards ref={list} cards={cards} scope={scope} searching={searching} refetch={refetch} />
      ) : error ? (
        <Problem error={error} retry={refetch} />
      ) : (
        <Loading />
      )}
    </View>
  );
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
