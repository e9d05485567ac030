import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useFollowingPages } from "@/app-frame/reading/use-following-pages";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { ACTIVITY_KINDS } from "@/records/activity";
import { Chip } from "@/screen-kit/chip";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Segments } from "@/screen-kit/choosing/segments";
import { Loaded } from "@/screen-kit/loaded";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { ActivityList } from "./activity-list";
import { asksFor, EVERYTHING, TEAM, whoseOptions, whoseWords } from "./whose-activity";

const KINDS = [{ key: EVERYTHING, label: "Everything" }, ...ACTIVITY_KINDS];

/** What people have done across the business, newest first. */
export function Activity() {
  const { bg } = useTheme();
  const choose = useChooser();
  const [whose, setWhose] = useState(TEAM);
  const [kind, setKind] = useState(EVERYTHING);
  const [open, setOpen] = useState<ReadonlySet<string>>(new Set());
  const members = useRpc("comments:teamMembers").data ?? [];
  const { read, loadMore } = useFollowingPages("timeline:team", asksFor(whose, kind), ({ entries, more }) => {
    const last = entries.at(-1);
    return more && last ? { before: last.at } : undefined;
  });
  const refresh = useRefresh(read);

  const { run: pick } = useAction(async () => {
    const picked = await choose({ title: "Whose activity", options: whoseOptions(members, whose) });
    if (picked) setWhose(picked);
  });
  const shown = whoseWords(members, whose);
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <View style={styles.choices}>
        <View style={styles.whose}>
          <Chip
            label={shown}
            accessibilityLabel={`Whose activity: ${shown}`}
            on={whose !== TEAM}
            icon="person-outline"
            chevron
            onPress={pick}
          />
        </View>
        <View style={styles.kinds}>
          <Segments options={KINDS} value={kind} onChange={setKind} />
        </View>
      </View>
      <Loaded read={read}>
        {(pages) => (
          <ActivityList
            key={`${whose} ${kind}`}
            entries={pages.flatMap(({ entries }) => entries)}
            open={open}
            onOpen={setOpen}
            isAll={whose === TEAM && kind === EVERYTHING}
            refresh={refresh}
            more={read.hasNextPage}
            failed={read.isFetchNextPageError}
            loadMore={loadMore}
          />
        )}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  choices: { flexDirection: "row", alignItems: "center", paddingLeft: space.lg, paddingVertical: space.md },
  // Leaves room for the filters beside a long name.
  whose: { maxWidth: "48%" },
  kinds: { flex: 1 },
});
