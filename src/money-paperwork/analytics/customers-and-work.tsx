import { StyleSheet, Text, View } from "react-native";
import type { AnalyticsReport, CustomerShare, WorkShare } from "@/records/analytics";
import { ProgressBar } from "@/screen-kit/progress-bar";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useLines } from "@/screen-kit/use-lines";
import { money, moneyShort } from "@/screen-kit/words";
import { counted, inDigits } from "@/words/counted";

interface BiggestCustomersProps {
  report: AnalyticsReport;
  /** Everything is about one of them already. */
  chosen: boolean;
  onChoose: (customerId: string) => void;
}

/** Stands for the jobs without a customer. */
const NOBODY = "none";

export function BiggestCustomers({ report: { customers, compare }, chosen, onChoose }: BiggestCustomersProps) {
  const noteOf = ({ jobs, share, before }: Omit<CustomerShare, "key">) => {
    const words = `${counted(jobs, "job")} · ${inDigits(share)}%`;
    return before ? `${words} · ${moneyShort(before)} ${compare?.key === "before" ? "before" : "last year"}` : words;
  };
  return (
    <Section title="Biggest customers" note={chosen ? undefined : "Tap one to see only their work."}>
      {customers.rows.length ? (
        <Rows>
          {customers.rows.map(({ key, ...row }) => (
            <ShareRow
              key={key}
              {...row}
              note={noteOf(row)}
              onPress={chosen || key === NOBODY ? undefined : () => onChoose(key)}
            />
          ))}
        </Rows>
      ) : (
        <Empty icon="people-outline" title="Nothing invoiced in these days" />
      )}
    </Section>
  );
}

const VIOLET = "#A78BFA";

export const WhatSold = ({ rows }: { rows: readonly WorkShare[] }) => (
  <Section title="What sold" note="Lines on the jobs invoiced, by product.">
    {rows.length ? (
      <Rows>
        {rows.map((row) => (
          <ShareRow
            key={row.name}
            {...row}
            colour={VIOLET}
            note={`${counted(row.lines, "line")} on ${counted(row.jobs, "job")} · ${inDigits(row.share)}%`}
          />
        ))}
      </Rows>
    ) : (
      <Empty icon="pricetags-outline" title="No priced lines on the jobs invoiced" />
    )}
  </Section>
);

interface ShareRowProps {
  name: string;
  value: number;
  /** Percent. */
  share: number;
  note: string;
  colour?: string;
  onPress?: () => void;
}

function ShareRow({ name, value, share, note, colour, onPress }: ShareRowProps) {
  const theme = useTheme();
  const lines = useLines();
  return (
    <TapBox accessibilityLabel={[name, money(value), note].join(", ")} onPress={onPress} style={styles.row}>
      <View style={styles.heading}>
        <Text numberOfLines={lines(1)} style={[font.callout, styles.name, { color: theme.text }]}>
          {name}
        </Text>
        <Text style={[font.callout, equalDigits, styles.value, { color: theme.text }]}>{money(value)}</Text>
      </View>
      <ProgressBar percent={Math.max(1, Math.min(100, share))} height={5} color={colour ?? theme.primary} />
      <Text style={[font.footnote, { color: theme.muted }]}>{note}</Text>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6, paddingHorizontal: space.lg, paddingVertical: space.md },
  heading: { flexDirection: "row", gap: space.md },
  name: { flex: 1, fontWeight: "500" },
  value: { fontWeight: "700" },
});
