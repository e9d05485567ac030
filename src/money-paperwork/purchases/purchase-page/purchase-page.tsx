import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { PurchaseOrder } from "@/records/purchases";
import { Icon } from "@/screen-kit/icon";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Deletable } from "@/screen-kit/saving/deletable";
import { Empty } from "@/screen-kit/screen-states";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { OrderPills } from "../order-pills";
import { wholeOrder } from "../whole-order";
import { OrderFacts } from "./order-facts";
import { OrderLinesSection, useNextLine } from "./order-lines-section";
import { OrderStates } from "./order-states";
import { SendToSupplier } from "./send-to-supplier";
import { XeroBill } from "./xero-bill";

/** One order to a supplier, from its first line to its arrival. */
export const PurchasePage = () => (
  <Deletable>
    <Order />
  </Deletable>
);

function Order() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("purchases:get", { purchaseId: id }, { select: (order) => order && wholeOrder(order) });
  const refresh = useRefresh(read);
  // Read beside the order and not after it, so that the page seldom moves when it comes in.
  const { data: link } = useRpc("xero:status");
  const nextLine = useNextLine(id);

  return (
    <>
      <Stack.Screen options={{ title: read.data?.reference ?? "Purchase order" }} />
      <Loaded read={read} gone={<Empty icon="cart-outline" title="This order isn't here any more" />}>
        {(order) => (
          <Page {...refresh}>
            <SupplierHeading order={order} />
            <XeroBill order={order} link={link} />
            <OrderFacts order={order} />
            <OrderLinesSection order={order} nextLine={nextLine} />
            <SendToSupplier order={order} typedLine={nextLine.typed} />
            <OrderStates order={order} />
          </Page>
        )}
      </Loaded>
    </>
  );
}

function SupplierHeading({ order }: { order: PurchaseOrder }) {
  const theme = useTheme();
  const { supplierId, supplierName } = order;
  const name = (
    <Text
      accessibilityRole="header"
      style={[font.title, styles.name, { color: supplierId ? theme.primary : theme.text }]}
    >
      {supplierName}
    </Text>
  );
  return (
    <View style={styles.heading}>
      {supplierId ? (
        <TapArea
          accessibilityLabel={supplierName}
          accessibilityHint="Opens the supplier, to call, text or email them"
          onPress={() => openScreen("/contacts/[id]", { id: supplierId })}
          style={styles.supplier}
        >
          {name}
          <Icon name="chevron-forward" size={20} color={theme.primary} />
        </TapArea>
      ) : (
        <View style={styles.supplier}>{name}</View>
      )}
      <OrderPills order={order} beside />
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: space.sm },
  supplier: { flexDirection: "row", alignItems: "center", gap: space.xs },
  name: { flexShrink: 1 },
});
