import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { PurchaseOrder } from "@/records/purchases";
import { FlowingText } from "@/screen-kit/flowing-text";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useToday } from "@/screen-kit/use-now";
import { day } from "@/screen-kit/words";
import { lineWords, overdue, wantedAt } from "../purchases/order-words";

/** An order for those who don't see prices: what comes, when, and whom to ask about it. */
export function OrderLines({ order }: { order: PurchaseOrder }) {
  const theme = useTheme();
  const today = useToday();
  const { lines, expectedAt, orderedAt, receivedAt, theirRef, deliverTo, supplierId, supplierName } = order;
  const late = overdue(order, today) ? ", late" : "";
  const facts = [
    expectedAt && `Wanted by: ${day(wantedAt(order), today)}${late}`,
    orderedAt && `Ordered: ${day(orderedAt, today)}`,
    receivedAt && `Received: ${day(receivedAt, today)}`,
    theirRef && `Their ref: ${theirRef}`,
    deliverTo && `Deliver to: ${deliverTo}`,
  ].filter((fact) => typeof fact === "string");
  return (
    <View style={[styles.order, { borderColor: theme.border }]}>
      {lines.map((line) => (
        <Text key={line.index} style={[font.callout, { color: theme.text }]}>
          {lineWords(line)}
        </Text>
      ))}
      {facts.map((fact) => (
        <FlowingText key={fact} style={[font.subhead, { color: theme.muted }]}>
          {fact}
        </FlowingText>
      ))}
      {supplierId && (
        <TextAction
          label={`Contact ${supplierName}`}
          accessibilityLabel={`Open ${supplierName}, to call, text or email them`}
          icon="call-outline"
          onPress={() => openScreen("/contacts/[id]", { id: supplierId })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  order: { gap: 4, padding: space.lg, borderTopWidth: StyleSheet.hairlineWidth },
});
