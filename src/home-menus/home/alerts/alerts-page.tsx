import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Alert } from "@/records/alerts";
import { Icon } from "@/screen-kit/icon";
import { useFailure } from "@/screen-kit/loaded";
import { CrashGuard } from "@/screen-kit/page/screen-crash";
import { Rows } from "@/screen-kit/rows";
import { Loading } from "@/screen-kit/screen-states";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import type { SaidMessage } from "@/screen-kit/toast";
import type { HomeInk } from "../use-home-ink";
import { AlertRow, GroupRow } from "./alert-rows";
import { grouped } from "./alert-rules";
import { QuotesOwed } from "./quotes-owed";
import { OPEN_ALERTS, useAlerts } from "./use-alerts";

interface AlertsPageProps {
  ink: HomeInk;
  /** It says what was done, with the way back, also once the last alert has gone. */
  say: (message: SaidMessage) => void;
}

/** What needs somebody now, behind the last page of Home. */
export function AlertsPage({ ink, say }: AlertsPageProps) {
  const theme = useTheme();
  const read = useRpc("checks:listAlerts", OPEN_ALERTS);
  const failure = useFailure(read);
  const alerts = read.data;
  const quiet = (words: string) => <Text style={[font.callout, styles.quiet, { color: theme.muted }]}>{words}</Text>;
  return (
    <>
      <View style={styles.heading}>
        <Icon name="notifications" size={20} color={ink.text} />
        <Text accessibilityRole="header" style={[font.title, ink.shadow, { color: ink.text }]}>
          Alerts
        </Text>
      </View>
      <View style={[styles.card, { backgroundColor: theme.card }]}>
        {alerts ? (
          alerts.length ? (
            <CrashGuard>
              <AlertSections alerts={alerts} say={say} />
            </CrashGuard>
          ) : (
            quiet("Nothing needs anyone right now.")
          )
        ) : failure || alerts === null ? (
          quiet("Couldn't get the alerts. Pull down to try again.")
        ) : (
          <Loading />
        )}
        <CrashGuard>
          <QuotesOwed />
        </CrashGuard>
      </View>
    </>
  );
}

function AlertSections({ alerts, say }: { alerts: Alert[] } & Pick<AlertsPageProps, "say">) {
  const actions = useAlerts(say);
  const [unfolded, setUnfolded] = useState<readonly string[]>([]);
  const groups = {
    unfolded,
    onFold: (key: string) =>
      setUnfolded(unfolded.includes(key) ? unfolded.filter((one) => one !== key) : [...unfolded, key]),
  };
  const mine = alerts.filter(({ forMe }) => forMe);
  const team = alerts.filter(({ forMe }) => !forMe).sort((one, other) => held(one) - held(other));
  return (
    <>
      <AlertSection
        title="Alerts for you"
        note="Your jobs, your email, passed up to you"
        alerts={mine}
        actions={actions}
        {...groups}
      />
      <AlertSection
        title="Alerts for the team"
        note="Whoever gets to it first"
        alerts={team}
        actions={actions}
        {...groups}
      />
    </>
  );
}

const held = ({ claimedBy }: Alert) => (claimedBy ? 1 : 0);

interface AlertSectionProps {
  title: string;
  note: string;
  alerts: Alert[];
  actions: ReturnType<typeof useAlerts>;
  /** Keys of groups. What is alike may stand in both sections, and unfolds in both. */
  unfolded: readonly string[];
  onFold: (key: string) => void;
}

function AlertSection({ title, note, alerts, actions, unfolded, onFold }: AlertSectionProps) {
  const theme = useTheme();
  if (!alerts.length) return null;
  return (
    <View>
      <View style={styles.section}>
        <Text accessibilityRole="header" style={[font.headline, { color: theme.text }]}>
          {`${title} (${alerts.length})`}
        </Text>
        <Text style={[font.footnote, { color: theme.muted }]}>{note}</Text>
      </View>
      <Rows>
        {grouped(alerts).map((row) =>
          "alerts" in row ? (
            <GroupRow
              key={row.key}
              group={row}
              actions={actions}
              open={unfolded.includes(row.key)}
              onFold={() => onFold(row.key)}
            />
          ) : (
            <AlertRow key={row._id} alert={row} actions={actions} />
          ),
        )}
      </Rows>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: "row", alignItems: "center", gap: space.sm, paddingHorizontal: space.xs },
  card: { borderRadius: radius.xl, overflow: "hidden" },
  quiet: { padding: space.xl, textAlign: "center" },
  section: { gap: 1, paddingHorizontal: space.lg, paddingTop: space.lg, paddingBottom: space.xs },
});
