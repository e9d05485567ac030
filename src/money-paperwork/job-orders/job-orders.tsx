import { useState } from "react";
import { View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { PurchaseOrder } from "@/records/purchases";
import { Button } from "@/screen-kit/button";
import { useFailure } from "@/screen-kit/loaded";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty, Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { useToday } from "@/screen-kit/use-now";
import { day, money } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { OrderPills } from "../purchases/order-pills";
import { wantedWords, whatIsOn } from "../purchases/order-words";
import { wholeOrders } from "../purchases/whole-order";
import { OrderLines } from "./order-lines";

interface JobOrdersProps {
  jobId: string;
}

/** The purchase orders for the job. Who sees prices opens them; the others see here what is on its way. */
export function JobOrders({ jobId }: JobOrdersProps) {
  const today = useToday();
  const { data: prices = false } = useRpc("pricing:mayISee");
  const read = useRpc("purchases:forJob", { projectId: jobId }, { select: wholeOrders });
  const { data: priced } = useRpc("purchases:list", prices ? { projectId: jobId, limit: 100 } : null);
  const [openOrder, setOpenOrder] = useState<string>();
  const orders = read.data ?? [];
  const start = () => openScreen("/purchases/new", { projectId: jobId });
  const failure = useFailure(read);
  const hasFailed = read.isError || (read.isPending && failure !== null);
  if (!hasFailed && (read.isPending || (!prices && !orders.length))) return null;

  const factsOf = (order: PurchaseOrder) => {
    const { status, receivedAt, _id } = order;
    const total = priced?.find((other) => other._id === _id)?.totalExTax;
    const when = status === "received" && receivedAt ? `received ${day(receivedAt, today)}` : wantedWords(order, today);
    return joined([whatIsOn(order), when, total != null && `${money(total, true)} + GST`]);
  };
  return (
    <Section
      title={orders.length ? `Ordered for this job (${orders.length})` : "Ordered for this job"}
      action={prices && orders.length > 0 && <TextAction label="New order" icon="add" onPress={start} />}
    >
      {hasFailed ? (
        <Problem error={failure} retry={read.refetch} />
      ) : orders.length ? (
        <Rows>
          {orders.map((order) => {
            const { _id: id, reference, supplierName } = order;
            const isOpen = id === openOrder;
            return (
              <View key={id}>
                <Row
                  title={`${reference} · ${supplierName}`}
                  subtitle={factsOf(order)}
                  whole
                  right={<OrderPills order={order} />}
                  rightLabel={order.statusLabel}
                  chevron={prices}
                  onPress={() =>
                    prices ? openScreen("/purchases/[id]", { id }) : setOpenOrder(isOpen ? undefined : id)
                  }
                />
                {isOpen && <OrderLines order={order} />}
              </View>
            );
          })}
        </Rows>
      ) : (
        <Empty
          icon="cart-outline"
          title="Nothing ordered for this job yet"
          body="Start an order here. Once it's placed, everyone on the job can see it's coming."
          action={<Button label="New order" icon="add" kind="secondary" onPress={start} />}
        />
      )}
    </Section>
  );
}
