import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { money } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";

/** What the way a line is made comes to, for those who see prices. */
export function MadePrice({ lineId }: { lineId: string }) {
  const { muted } = useTheme();
  const { data: made } = useRpc("lines:made", { lineId });
  usePushesOn(!!made?.price);
  if (!made?.price) return null;
  const { from, rows, eachRows, quantity, each, total, note, ai } = made.price;
  const forAll = !eachRows && quantity > 1 ? ` · for all ${inDigits(quantity)}` : "";
  const oneOf = `${money(each, true)} each`;
  const small = [font.footnote, { color: muted }];
  return (
    <Section title="Price" action={<Text style={[font.subhead, styles.from, { color: muted }]}>{from}</Text>}>
      <View style={styles.rows}>
        {(eachRows ?? rows).map(({ label, amount }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: rows have no ids, and two may read the same
          <Amount key={index} label={label + forAll} amount={amount} />
        ))}
        {!!note && <Text style={small}>{note}</Text>}
        {ai && <Text style={small}>{`${ai.words}.`}</Text>}
        <Amount label={quantity > 1 ? `${oneOf} × ${inDigits(quantity)}` : oneOf} amount={total} bold />
      </View>
    </Section>
  );
}

function Amount({ label, amount, bold = false }: { label: string; amount: number; bold?: boolean }) {
  const { text } = useTheme();
  const look = [font.callout, { color: text }, bold && styles.bold];
  return (
    <View accessible style={styles.amount}>
      <Text style={[look, styles.label]}>{label}</Text>
      <Text style={[look, equalDigits]}>{money(amount, true)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  from: { flexShrink: 1, textAlign: "right" },
  rows: { gap: space.sm, padding: space.lg },
  amount: { flexDirection: "row", gap: space.md },
  label: { flex: 1 },
  bold: { fontWeight: "700" },
});
