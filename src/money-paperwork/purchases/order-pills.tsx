import { StyleSheet, View } from "react-native";
import type { PurchaseOrder } from "@/records/purchases";
import { purchaseStatus } from "@/records/status-words";
import { Pill } from "@/screen-kit/pill";
import { space } from "@/screen-kit/theme";
import { useToday } from "@/screen-kit/use-now";
import { overdue } from "./order-words";

interface OrderPillsProps {
  order: Pick<PurchaseOrder, "status" | "statusLabel" | "expectedAt">;
  /** Side by side; else they stand at the end of a row, one above the other. */
  beside?: boolean;
}

/** How far an order is, and whether it is late. */
export function OrderPills({ order, beside = false }: OrderPillsProps) {
  const isLate = overdue(order, useToday());
  return (
    <View style={beside ? styles.beside : styles.pills}>
      <Pill label={order.statusLabel} color={purchaseStatus(order.status)?.color} />
      {isLate && <Pill label="Late" tone="danger" />}
    </View>
  );
}

const styles = StyleSheet.create({
  pills: { alignItems: "flex-end", gap: 4 },
  beside: { flexDirection: "row", gap: space.sm },
});
