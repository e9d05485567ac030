import { StyleSheet, Text, View } from "react-native";
import type { TimelineEntry } from "@/records/activity";
import { List } from "@/screen-kit/lists/list";
import { ListEnd } from "@/screen-kit/lists/list-end";
import type { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useToday } from "@/screen-kit/use-now";
import { EntryLine, GroupLine } from "./activity-lines";
import { type ActivityRow, dayRows, turnedOver, withoutDoubles } from "./day-rows";

interface ActivityListProps {
  entries: TimelineEntry[];
  /** The ids of the groups that are open. */
  open: ReadonlySet<string>;
  onOpen: (open: ReadonlySet<string>) => void;
  /** Nothing is left out by a choice. */
  isAll: boolean;
  refresh: ReturnType<typeof useRefresh>;
  more: boolean;
  failed: boolean;
  loadMore: () => void;
}

const isHeading = (row: ActivityRow) => "day" in row;

/** What was done, day by day. */
export function ActivityList({ entries, open, onOpen, isAll, refresh, more, failed, loadMore }: ActivityListProps) {
  return (
    <List
      data={dayRows(withoutDoubles(entries), open, useToday())}
      keyExtractor={({ key }) => key}
      isHeading={isHeading}
      reuseRows
      renderItem={({ item }) => {
        if ("day" in item) return <DayHeading day={item.day} />;
        if ("entry" in item) return <EntryLine entry={item.entry} isInset={item.isInset} />;
        const { group, isOpen } = item;
        return <GroupLine group={group} isOpen={isOpen} onPress={() => onOpen(turnedOver(group, open))} />;
      }}
      empty={
        <Empty
          icon="pulse-outline"
          title="Nothing here yet"
          body={
            isAll
              ? "What the team does across Zovri shows here, newest first."
              : "Nothing matches. Try everyone, or everything."
          }
        />
      }
      onEndReached={loadMore}
      onEndReachedThreshold={0.5}
      {...refresh}
      ListFooterComponent={<ListEnd more={more} failed={failed} loadMore={loadMore} />}
    />
  );
}

function DayHeading({ day }: { day: string }) {
  const { bg, muted } = useTheme();
  return (
    <View style={[styles.heading, { backgroundColor: bg }]}>
      <Text accessibilityRole="header" style={[font.footnote, styles.day, { color: muted }]}>
        {day}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: space.lg, paddingTop: space.md, paddingBottom: space.sm },
  day: { fontWeight: "700", letterSpacing: 0.4, textTransform: "uppercase" },
});
