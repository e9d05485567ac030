import { Stack } from "expo-router/stack";
import { useState } from "react";
import { RefreshControl, StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { PurchaseOrder } from "@/records/purchases";
import { PURCHASE_STATUSES } from "@/records/status-words";
import { Segments } from "@/screen-kit/choosing/segments";
import { List } from "@/screen-kit/lists/list";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Empty } from "@/screen-kit/screen-states";
import { space, useTheme } from "@/screen-kit/theme";
import { useToday } from "@/screen-kit/use-now";
import { money } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { OrderPills } from "./order-pills";
import { wantedWords } from "./order-words";
import { wholeOrders } from "./whole-order";

const filterOf = (key: string) => {
  if (key === "open") return { statuses: ["draft", "ordered"] };
  return key === "all" ? {} : { status: key };
};

/** Everything that the business has ordered. */
export function Purchases() {
  const { bg } = useTheme();
  const [typed, type] = useState("");
  const [filter, setFilter] = useState("open");
  const search = useTypingPause(typed.trim());
  const { data: counts } = useRpc("purchases:counts");
  const read = useRpc(
    "purchases:list",
    { ...filterOf(filter), ...(search && { search }), limit: 200 },
    { select: wholeOrders },
  );
  const refresh = useRefresh(read);

  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <Stack.Screen
        options={{
          headerRight: () => (
            <HeaderButton icon="add-circle" label="New order" onPress={() => openScreen("/purchases/new")} />
          ),
        }}
      />
      <SearchField
        value={typed}
        onChangeText={type}
        placeholder="Supplier, PO number or job"
        found={search ? (read.data?.length ?? null) : undefined}
      />
      <Segments
        options={[
          { key: "open", label: "Open" },
          ...PURCHASE_STATUSES.map(({ key, label }) => ({ key, label, count: counts?.[key]?.count })),
          { key: "all", label: "All" },
        ]}
        value={filter}
        onChange={setFilter}
      />
      <Loaded read={read}>
        {(orders) => (
          <List
            key={`${filter} ${search}`}
            data={orders}
            keyExtractor={({ _id }) => _id}
            reuseRows
            renderItem={({ item }) => <OrderRow order={item} />}
            empty={<Empty icon="cart-outline" title="No orders here" body="Tap + to order from a supplier." />}
            refreshControl={<RefreshControl {...refresh} />}
          />
        )}
      </Loaded>
    </View>
  );
}

function OrderRow({ order }: { order: PurchaseOrder }) {
  const today = useToday();
  const { _id: id, reference, supplierName, jobNumber, jobName, firstLine, totalExTax } = order;
  const job = jobNumber !== undefined && joined([jobNumber, jobName], " ");
  return (
    <Row
      whole
      title={`${reference} · ${supplierName}`}
      subtitle={joined([job, firstLine])}
      subtitleEnd={joined([totalExTax != null && money(totalExTax, true), wantedWords(order, today)])}
      right={<OrderPills order={order} />}
      rightLabel={order.statusLabel}
      chevron={false}
      onPress={() => openScreen("/purchases/[id]", { id })}
    />
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, gap: space.md, paddingTop: space.md } });
