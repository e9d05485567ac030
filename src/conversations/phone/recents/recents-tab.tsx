import { useState } from "react";
import { View } from "react-native";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { List } from "@/screen-kit/lists/list";
import { Loaded } from "@/screen-kit/loaded";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { RowLine } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { space } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { PhonePage } from "../phone-page";
import { isMissed } from "../recents";
import { useRecents } from "../use-recents";
import { RecentRow, recentId, WORDS_FROM } from "./recent-row";

const VIEWS = [
  { key: "all", label: "All" },
  { key: "missed", label: "Missed" },
] as const;

const NOTHING = {
  all: {
    title: "No calls yet",
    body: "Call Zovri from the Call tab. Each call shows here with what you asked and what Zovri did.",
  },
  missed: {
    title: "No missed calls",
    body: "When Zovri rings about something urgent and you can't pick up, it shows here.",
  },
};

const BetweenRecents = () => <RowLine edge="bottom" inset={WORDS_FROM} />;

/** Every call to the assistant and every time that it rang. */
export function RecentsTab() {
  const now = useNow();
  const [view, setView] = useState<keyof typeof NOTHING>("all");
  const read = useRecents((recent) => view === "all" || isMissed(recent));
  const refresh = useRefresh(read);

  return (
    <PhonePage title="Recents">
      <View style={{ paddingHorizontal: space.lg, paddingBottom: space.md }}>
        <SegmentedControl options={VIEWS} value={view} onChange={setView} />
      </View>
      <Loaded read={read}>
        {(recents) => (
          <List
            data={recents}
            keyExtractor={(recent) => `${recent.kind}:${recentId(recent)}`}
            renderItem={({ item }) => <RecentRow recent={item} now={now} />}
            extraData={now}
            growsAtTop
            ItemSeparatorComponent={BetweenRecents}
            {...refresh}
            empty={<Empty icon="time-outline" {...NOTHING[view]} />}
          />
        )}
      </Loaded>
    </PhonePage>
  );
}
