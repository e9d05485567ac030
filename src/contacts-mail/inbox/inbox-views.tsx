import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Segments } from "@/screen-kit/choosing/segments";
import { Fade } from "@/screen-kit/fade";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { INBOX_FILTERS } from "./showing";

interface InboxViewsProps extends ShowingButtonProps {
  view: string;
  onView: (key: string) => void;
  /** How many unread e-mails each view has. */
  unread?: Record<string, number>;
}

/** The business's own ways of sorting mail, and beside them which conversations show. */
export function InboxViews({ view, onView, unread = {}, ...showing }: InboxViewsProps) {
  const views = (useRpc("inboxViews:list").data ?? [])
    .filter(({ archived }) => !archived)
    .sort((a, b) => a.order - b.order)
    .map(({ key, label }) => ({ key, label, count: unread[key] }));
  const { bg } = useTheme();
  return (
    <View style={styles.line}>
      {views.length > 0 && (
        <View style={styles.views}>
          <Segments options={views} value={view} onChange={onView} />
          <Fade edge="right" color={bg} />
        </View>
      )}
      <ShowingButton {...showing} />
    </View>
  );
}

interface ShowingButtonProps {
  /** The key of one of `INBOX_FILTERS`. */
  filter: string;
  onFilter: (key: string) => void;
}

function ShowingButton({ filter, onFilter }: ShowingButtonProps) {
  const theme = useTheme();
  const choose = useChooser();
  const { label } = INBOX_FILTERS.find(({ key }) => key === filter) ?? { label: "All emails" };
  const [colour, ground] = filter === "any" ? [theme.text, undefined] : [theme.primary, theme.primarySoft];

  async function pickShowing() {
    const options = INBOX_FILTERS.map((row) => ({ ...row, current: row.key === filter }));
    const key = await choose({ title: "Show which emails?", options, search: false });
    if (key) onFilter(key);
  }

  return (
    <TapArea
      accessibilityLabel={`Showing ${label}. Change which emails show`}
      onPress={pickShowing}
      style={[styles.button, { borderColor: theme.border, backgroundColor: ground }]}
    >
      <Icon name={filter === "deleted" ? "trash-outline" : "filter"} size={15} color={colour} />
      <Text style={[font.subhead, styles.words, { color: colour }]}>{label}</Text>
      <Icon name="chevron-down" size={14} color={colour} />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  // The button stands at its end from the start, before there are views.
  line: { flexDirection: "row", alignItems: "center", justifyContent: "flex-end" },
  views: { flex: 1 },
  button: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 5,
    marginLeft: space.sm,
    marginRight: space.lg,
    paddingHorizontal: space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.pill,
  },
  words: { fontWeight: "600" },
});
