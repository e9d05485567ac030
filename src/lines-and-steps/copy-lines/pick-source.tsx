import { keepPreviousData } from "@tanstack/react-query";
import { Stack } from "expo-router/stack";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { CopySource } from "@/records/line-plans";
import { Hint } from "@/screen-kit/hint";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty, Loading } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";
import { counted } from "@/words/counted";
import { sourceName } from "./source-name";

interface PickSourceProps {
  /** The job that gets the lines. */
  jobId: string;
  typed: string;
  onType: (text: string) => void;
  onPick: (source: CopySource) => void;
}

/** Finds the job that lines are copied from. */
export function PickSource({ jobId, typed, onType, onPick }: PickSourceProps) {
  const words = useTypingPause(typed.trim(), 300);
  const read = useRpc(
    "lines:copySources",
    { jobId, search: words || undefined, limit: 30 },
    {
      placeholderData: keepPreviousData,
      select: (sources) => sources.filter((source) => source.jobId !== jobId),
    },
  );
  const isLooking = read.isPending || read.isPlaceholderData;
  return (
    <View style={styles.screen}>
      <Stack.Screen options={{ title: "Copy lines from a job" }} />
      <SearchField
        value={typed}
        onChangeText={onType}
        placeholder="Job number, name or customer"
        found={isLooking ? null : read.data?.length}
      />
      <Page>
        <Hint>Pick the job to copy from: this customer's other jobs come first, then the ones worked on lately.</Hint>
        <Loaded read={read}>
          {(found) => {
            if (found.length)
              return (
                <Section>
                  <Rows>
                    {found.map((source) => (
                      <Source key={source.jobId} source={source} onPress={() => onPick(source)} />
                    ))}
                  </Rows>
                </Section>
              );
            if (isLooking) return <Loading />;
            const title = words ? `No job with lines matches “${words}”` : "No other job has lines yet";
            return <Empty icon="copy-outline" title={title} />;
          }}
        </Loaded>
      </Page>
    </View>
  );
}

function Source({ source, onPress }: { source: CopySource; onPress: () => void }) {
  const { customerName, sameCustomer, lines } = source;
  return (
    <Row
      title={sourceName(source)}
      subtitle={customerName || "No customer"}
      subtitleEnd={sameCustomer ? "same customer" : undefined}
      detail={counted(lines, "line")}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: space.sm },
});
