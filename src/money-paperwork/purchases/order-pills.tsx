import { StyleSheet, View } from "react-native";
import type { PurchaseOrder } from "@/records/purchases";
import { purchaseStatus } from "@/records/status-words";
import { Pill } from "@/screen-kit/pill";
import { useToday } from "@/screen-kit/use-now";
import { overdue } from "./order-words";

/** How far an order is, and whether it is late. */
export function OrderPills({ order }: { order: Pick<PurchaseOrder, "status" | "statusLabel" | "expectedAt"> }) {
  const isLate = overdue(order, useToday());
  return (
    <View style={styles.pills}>
      <Pill label={order.statusLabel} color={purchaseStatus(order.status)?.color} />
      {isLate && <Pill label="Late" tone="danger" />}
    </View>
  );
}

const styles = StyleSheet.create({ pills: { alignItems: "flex-end", gap: 4 } });
