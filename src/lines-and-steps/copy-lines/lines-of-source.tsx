import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { showAlert } from "@/platform/alert";
import type { CopySource } from "@/records/line-plans";
import { Button } from "@/screen-kit/button";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { Hint } from "@/screen-kit/hint";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { counted } from "@/words/counted";
import { CopyLineRow } from "./copy-line-row";
import { sourceName } from "./source-name";
import type { CopyPrices, useCopyLines } from "./use-copy-lines";

const PRICES = [
  { key: "keep", label: "Keep their prices", words: "Each line keeps what it was priced at on that job." },
  { key: "today", label: "Price them today", words: "Each line is priced again from today's products and materials." },
] as const;

interface LinesOfSourceProps {
  /** The job that the lines come from. */
  source: CopySource;
  prices: CopyPrices;
  onPrices: (prices: CopyPrices) => void;
  copy: ReturnType<typeof useCopyLines>;
  onBack: () => void;
}

/** The lines of a job, to tick those that are copied. */
export function LinesOfSource({ source, prices, onPrices, copy, onBack }: LinesOfSourceProps) {
  const role = useRole();
  const read = useRpc("lines:toCopy", { fromJobId: source.jobId });
  const [unticked, setUnticked] = useState<ReadonlySet<string>>(new Set());
  const lines = read.data?.lines ?? [];
  const ticked = lines.filter(({ id }) => !unticked.has(id));
  const form = useFormScreen({
    changed: false,
    save: async () => {
      const { title, message } = await copy({
        wanted: {
          fromJobId: source.jobId,
          lineIds: ticked.map(({ id }) => id),
          prices: role.prices ? prices : "today",
        },
        names: ticked.map(({ name }) => name),
        from: sourceName(source),
      });
      showAlert(title, message);
    },
    back: onBack,
  });

  const flip = (id: string) => {
    const others = new Set(unticked);
    if (!others.delete(id)) others.add(id);
    setUnticked(others);
  };
  const isAll = ticked.length === lines.length;
  const flipAll = () => setUnticked(new Set(isAll ? lines.map(({ id }) => id) : []));
  const seesPrices = role.prices && lines.some(({ total }) => total !== undefined);
  return (
    <Page>
      <Stack.Screen options={{ title: "Tick the lines to copy" }} />
      <View style={styles.top}>
        <TextAction label="Another job" icon="chevron-back" onPress={onBack} />
        {lines.length > 0 && <TextAction label={isAll ? "Untick all" : "Tick all"} onPress={flipAll} />}
      </View>
      <Loaded read={read}>
        {(from) => (
          <Section
            title={sourceName(from)}
            note="Each comes with its steps, materials, sizes, parts and description, at the end of this job's list."
            plain={!lines.length}
          >
            {lines.length > 0 ? (
              <LongRows
                data={lines}
                keyExtractor={({ id }) => id}
                renderItem={({ item }) => (
                  <CopyLineRow line={item} isTicked={!unticked.has(item.id)} onPress={() => flip(item.id)} />
                )}
              />
            ) : (
              <Empty icon="list-outline" title="That job has no lines" />
            )}
          </Section>
        )}
      </Loaded>
      {seesPrices && (
        <View style={styles.prices}>
          <SegmentedControl options={PRICES} value={prices} onChange={onPrices} />
          <Hint>{PRICES.find(({ key }) => key === prices)?.words}</Hint>
        </View>
      )}
      {lines.length > 0 && (
        <Button
          label={ticked.length ? `Copy ${counted(ticked.length, "line")}` : "Tick a line to copy"}
          icon="copy-outline"
          disabled={!ticked.length}
          busy={form.busy}
          onPress={form.save}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: "row", justifyContent: "space-between", gap: space.lg },
  prices: { gap: space.sm },
});
