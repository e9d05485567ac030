import { StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import type { Alert } from "@/records/alerts";
import { FlowingText } from "@/screen-kit/flowing-text";
import { Icon } from "@/screen-kit/icon";
import { SoftChip } from "@/screen-kit/soft-chip";
import { TapArea } from "@/screen-kit/tap-area";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { joined } from "@/words/joined";
import { type AlertGroup, aboutAlert, aboutGroup, heldWords, NO_TITLE, shortTitle } from "./alert-rules";
import type { useAlerts } from "./use-alerts";

type Actions = ReturnType<typeof useAlerts>;

const isUrgent = ({ severity }: Alert) => severity === "critical";
const iconOf = (urgent: boolean): IconName => (urgent ? "notifications" : "warning-outline");

interface AlertRowProps {
  alert: Alert;
  actions: Actions;
  /** It stands in an unfolded group. */
  inside?: boolean;
}

export function AlertRow({ alert, actions, inside = false }: AlertRowProps) {
  const theme = useTheme();
  const now = useNow();
  const { run } = useAction((work: () => unknown) => work());
  const urgent = isUrgent(alert) && !inside;
  const title = inside ? shortTitle(alert.title) : alert.title || NO_TITLE;
  const about = aboutAlert(alert, now);
  const held = heldWords(alert, actions.me, now);
  return (
    <View style={urgent && { backgroundColor: theme.dangerSoft }}>
      <TapBox
        accessibilityLabel={joined([title, about, held], ", ")}
        onPress={() => run(() => actions.open(alert))}
        style={[styles.row, inside && styles.inside, urgent && styles.clear]}
      >
        {!inside && (
          <Icon
            name={iconOf(isUrgent(alert))}
            size={20}
            color={alert.severity === "info" ? theme.muted : theme.danger}
          />
        )}
        <View style={styles.words}>
          <Text style={[inside ? font.callout : font.body, !inside && styles.bold, { color: theme.text }]}>
            {title}
          </Text>
          <FlowingText style={[font.footnote, { color: theme.muted }]}>{about}</FlowingText>
          {held && <Text style={[font.footnote, { color: theme.success }]}>{held}</Text>}
        </View>
      </TapBox>
      <View style={styles.chips}>
        {!alert.claimedBy && actions.runJobs && (
          <SoftChip
            icon="checkmark"
            label="Acknowledge"
            onPress={() => run(() => actions.acknowledge([alert], true))}
          />
        )}
        <SoftChip
          icon="time-outline"
          label="Remind me in 1 hour"
          onPress={() => run(() => actions.later([alert], "1h"))}
        />
        <SoftChip
          icon="chevron-down"
          accessibilityLabel="Remind me at another time"
          onPress={() => run(() => actions.later([alert]))}
        />
      </View>
    </View>
  );
}

interface GroupRowProps {
  group: AlertGroup;
  actions: Actions;
  open: boolean;
  onFold: () => void;
}

/** Alerts that are alike, folded up until they are tapped. */
export function GroupRow({ group, actions, open, onFold }: GroupRowProps) {
  const theme = useTheme();
  const { run: openMenu } = useAction(() => actions.openGroup(group));
  const urgent = group.alerts.some(isUrgent);
  const about = open ? "Tap to fold them up" : aboutGroup(group);
  return (
    <View>
      <View style={urgent && { backgroundColor: theme.dangerSoft }}>
        <TapBox
          accessibilityLabel={`${group.title}, ${about}`}
          aria-expanded={open}
          onPress={onFold}
          style={[styles.row, styles.besideMenu, urgent && styles.clear]}
        >
          <Icon name={iconOf(urgent)} size={20} color={theme.danger} />
          <View style={styles.words}>
            <Text style={[font.body, styles.bold, { color: theme.text }]}>{group.title}</Text>
            <FlowingText style={[font.footnote, { color: theme.muted }]}>{about}</FlowingText>
          </View>
          <Icon name={open ? "chevron-up" : "chevron-down"} size={18} color={theme.muted} />
        </TapBox>
        <TapArea accessibilityLabel="What to do with all of these" hitSlop={12} onPress={openMenu} style={styles.menu}>
          <Icon name="ellipsis-horizontal" size={20} color={theme.muted} />
        </TapArea>
      </View>
      {open && group.alerts.map((alert) => <AlertRow key={alert._id} inside alert={alert} actions={actions} />)}
    </View>
  );
}

const glyph = 20;

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    gap: space.md,
    paddingHorizontal: space.lg,
    paddingTop: space.md,
    paddingBottom: space.sm,
  },
  inside: { paddingLeft: space.lg + glyph + space.md },
  clear: { backgroundColor: "transparent" },
  words: { flex: 1, gap: 2 },
  bold: { fontWeight: "600" },
  chips: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: space.sm,
    paddingLeft: space.lg + glyph + space.md,
    paddingRight: space.lg,
    paddingBottom: space.md,
  },
  besideMenu: { paddingRight: space.lg + 34, paddingBottom: space.md },
  menu: { position: "absolute", right: space.lg, top: space.md },
});
