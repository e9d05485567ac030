import { keepPreviousData } from "@tanstack/react-query";
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { WhatsNewList, WhatsNewWeek } from "@/records/whats-new";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Segments } from "@/screen-kit/choosing/segments";
import { Disclosure } from "@/screen-kit/disclosure";
import { Hint } from "@/screen-kit/hint";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Rows } from "@/screen-kit/rows";
import { Empty, Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { BigCard, SmallRow } from "./news-items";

/** What has changed in the app for the user, a week at a time. */
export function WhatsNew() {
  const [showing, setShowing] = useState("me");
  const [area, setArea] = useState<string>();
  const [kind, setKind] = useState<string>();
  const [typed, type] = useState("");
  const text = useTypingPause(typed.trim());
  const read = useRpc(
    "whatsNew:list",
    { showing, ...(area && { area }), ...(kind && { kind }), ...(text.length >= 2 && { q: text }) },
    { staleTime: 300_000, placeholderData: keepPreviousData },
  );
  const refresh = useRefresh(read);

  const list = read.data;
  return (
    <>
      <View style={styles.top}>
        <SearchField value={typed} onChangeText={type} placeholder="Look for… (like “proof”)" />
        {list && (
          <>
            <Segments options={list.choices} value={list.showing} onChange={setShowing} />
            <Filters list={list} area={area} kind={kind} onArea={setArea} onKind={setKind} />
          </>
        )}
      </View>
      <Loaded read={read} gone={<Problem retry={read.refetch} />}>
        {({ weeks, choices, showing: shown, more }) => (
          <Page {...refresh}>
            {weeks.length ? (
              <>
                <Hint>{choices.find(({ key }) => key === shown)?.hint}</Hint>
                {weeks.map((week) => (
                  <Week key={week.week} week={week} />
                ))}
                {more && <Hint>Older changes are on the website, under Guides → What's new.</Hint>}
              </>
            ) : (
              <NothingNew isFiltered={!!(typed || area || kind)} />
            )}
          </Page>
        )}
      </Loaded>
    </>
  );
}

const NothingNew = ({ isFiltered }: { isFiltered: boolean }) => (
  <Empty
    icon="sparkles-outline"
    title={isFiltered ? "Nothing matches that" : "Nothing new here yet"}
    body={isFiltered ? "Try other words, or every part of Zovri." : "New changes show here the day they reach you."}
  />
);

interface FiltersProps {
  list: WhatsNewList;
  area?: string;
  kind?: string;
  onArea: (area?: string) => void;
  onKind: (kind?: string) => void;
}

function Filters({ list: { areas, kinds }, area, kind, onArea, onKind }: FiltersProps) {
  const choose = useChooser();
  const { run: pickArea } = useAction(async () => {
    const picked = await choose({
      title: "Part of Zovri",
      options: [
        { key: "", label: "Every part of Zovri", current: !area },
        ...areas.map(({ name, count }) => ({
          key: name,
          label: name,
          subtitle: String(count),
          current: name === area,
        })),
      ],
    });
    if (picked !== null) onArea(picked || undefined);
  });
  const only = (label: string) => `Only ${label.toLowerCase()}`;
  const { run: pickKind } = useAction(async () => {
    const picked = await choose({
      title: "Kind of change",
      search: false,
      options: [
        { key: "", label: "New, better and fixed", current: !kind },
        ...kinds.map(({ key, label }) => ({ key, label: only(label), current: key === kind })),
      ],
    });
    if (picked !== null) onKind(picked || undefined);
  });
  const chosen = kinds.find(({ key }) => key === kind);
  return (
    <View style={styles.filters}>
      <TextAction label={area ?? "Every part"} icon="filter-outline" onPress={pickArea} />
      <TextAction label={chosen ? only(chosen.label) : "Every kind"} icon="options-outline" onPress={pickKind} />
    </View>
  );
}

function Week({ week: { label, big = [], small = [], fixed = [] } }: { week: WhatsNewWeek }) {
  const theme = useTheme();
  const fixes = fixed.length === 1 ? "1 thing" : `${fixed.length} things`;
  return (
    <View style={styles.week}>
      <Text accessibilityRole="header" style={[font.title, { color: theme.text }]}>
        {label}
      </Text>
      {big.map((item) => (
        <BigCard key={item.id} item={item} />
      ))}
      {small.length > 0 && (
        <Section title={big.length ? "Also" : undefined}>
          <Rows>
            {small.map((item) => (
              <SmallRow key={item.id} item={item} />
            ))}
          </Rows>
        </Section>
      )}
      {fixed.length > 0 && (
        <Disclosure more={`Fixed: ${fixes} that went wrong`} less="Hide what was fixed">
          <Section>
            <Rows>
              {fixed.map((item) => (
                <SmallRow key={item.id} item={item} />
              ))}
            </Rows>
          </Section>
        </Disclosure>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { gap: space.sm, paddingTop: space.lg, paddingBottom: space.sm },
  filters: { flexDirection: "row", flexWrap: "wrap", gap: space.xl, paddingHorizontal: space.lg },
  week: { gap: space.md },
});
