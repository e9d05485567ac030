import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { IconName } from "@/platform/icon-name";
import type { JobMoneySummary } from "@/records/chats";
import { Card } from "@/screen-kit/card";
import { Icon } from "@/screen-kit/icon";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { money } from "@/screen-kit/words";

/** What a job comes to and what is still to be paid, within a conversation. */
export function MoneyCard({ jobId }: { jobId: string }) {
  const theme = useTheme();
  const { data, isPending } = useRpc("chats:money", { jobId });
  if (isPending)
    return (
      <Card style={styles.card}>
        <ActivityIndicator size="small" color={theme.faint} />
      </Card>
    );
  return data?.allowed ? <Amounts summary={data} /> : <Hidden jobName={data?.jobName} />;
}

function Amounts({ summary }: { summary: JobMoneySummary }) {
  const { jobId, jobName = "A job's money", quoted = 0, billed = 0, paid = 0, left = 0, step } = summary;
  const theme = useTheme();
  const rows = [
    ["Quoted", quoted],
    ["Invoiced", billed],
    ["Paid", paid],
    ["Still to pay", left],
  ] as const;
  return (
    <Card
      accessibilityLabel={`${jobName}, quoted ${money(quoted)}, still to pay ${money(left)}`}
      onPress={() => openJob(jobId, "money")}
      style={styles.card}
    >
      <Head icon="cash-outline" title={jobName} opens />
      {rows.map(([label, amount]) => (
        <View key={label} style={styles.row}>
          <Text style={[font.subhead, { color: theme.muted }]}>{label}</Text>
          <Text style={[font.subhead, equalDigits, label === "Still to pay" && styles.bold, { color: theme.text }]}>
            {money(amount)}
          </Text>
        </View>
      ))}
      {!!step && <Text style={[font.footnote, { color: theme.muted }]}>{`Next: ${step}`}</Text>}
    </Card>
  );
}

/** Also for a job that can't be read. */
function Hidden({ jobName }: { jobName?: string }) {
  const theme = useTheme();
  return (
    <Card style={styles.card}>
      <Head icon="lock-closed-outline" title={jobName ?? "A job's money"} />
      <Text style={[font.footnote, { color: theme.muted }]}>
        {jobName ? "Prices are hidden for your role." : "You can't see this job."}
      </Text>
    </Card>
  );
}

function Head({ icon, title, opens = false }: { icon: IconName; title: string; opens?: boolean }) {
  const theme = useTheme();
  const lines = useLines();
  return (
    <View style={styles.head}>
      <Icon name={icon} size={20} color={theme.primary} />
      <Text numberOfLines={lines(2)} style={[font.callout, styles.title, { color: theme.text }]}>
        {title}
      </Text>
      {opens && <Icon name="chevron-forward" size={17} color={theme.faint} />}
    </View>
  );
}

const styles = StyleSheet.create({
  // As wide as a card of a conversation, whatever its words.
  card: { width: 280, maxWidth: "100%", paddingHorizontal: space.md, paddingVertical: space.md, gap: space.xs },
  head: { flexDirection: "row", alignItems: "center", gap: space.sm },
  title: { flex: 1, fontWeight: "600" },
  row: { flexDirection: "row", justifyContent: "space-between", gap: space.md },
  bold: { fontWeight: "700" },
});
