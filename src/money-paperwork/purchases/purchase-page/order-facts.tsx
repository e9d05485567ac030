import { openJob } from "@/app-frame/opening/open-job";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readKey } from "@/app-frame/reading/use-rpc";
import type { PurchaseOrder } from "@/records/purchases";
import { editField } from "@/screen-kit/edit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useToday } from "@/screen-kit/use-now";
import { day } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { overdue, wantedAt } from "../order-words";

/** What there is to say of an order beside its lines. */
export function OrderFacts({ order }: { order: PurchaseOrder }) {
  const today = useToday();
  const { _id: purchaseId, projectId, jobNumber, jobName, expectedAt, orderedAt, receivedAt } = order;
  const { theirRef, deliverTo, note } = order;
  const record = { of: readKey("purchases:get", { purchaseId }) };
  const saved = { path: "purchases:update", args: { purchaseId }, record } as const;
  const wanted = expectedAt && `${day(wantedAt(order), today)}${overdue(order, today) ? ", late" : ""}`;
  return (
    <Section title="Order">
      <Rows>
        <Fact
          label="Job"
          value={jobNumber === undefined ? jobName : joined([jobNumber, jobName], " ")}
          onOpen={projectId ? () => openJob(projectId) : undefined}
        />
        <Fact
          label="Their ref"
          value={theirRef}
          onPress={() =>
            editField({
              title: "Their reference",
              label: "Quote or order number from the supplier",
              value: theirRef,
              ...saved,
              key: "theirRef",
            })
          }
        />
        <Fact
          label="Deliver to"
          value={deliverTo}
          onPress={() =>
            editField({
              title: "Deliver to",
              label: "Delivery address",
              value: deliverTo,
              ...saved,
              key: "deliverTo",
              multiline: true,
            })
          }
        />
        <Fact
          label="Note"
          value={note}
          onPress={() =>
            editField({
              title: "Note",
              label: "Note for the supplier",
              value: note,
              ...saved,
              key: "note",
              multiline: true,
            })
          }
        />
        <Fact
          label="Wanted by"
          value={wanted || undefined}
          onPress={() => openScreen("/purchases/wanted", { purchaseId, value: expectedAt ? String(expectedAt) : "" })}
        />
        {orderedAt && <Fact label="Ordered" value={day(orderedAt, today)} />}
        {receivedAt && <Fact label="Received" value={day(receivedAt, today)} />}
      </Rows>
    </Section>
  );
}
