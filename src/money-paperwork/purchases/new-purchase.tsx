import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { keepLostTries, useAddOnce } from "@/app-frame/saving/use-add-once";
import type { PurchaseOrder, Supplier } from "@/records/purchases";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Page } from "@/screen-kit/page/page";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Section } from "@/screen-kit/section";
import { wholeOrders } from "./whole-order";

/** Whom an order goes to: a company on file, or a typed name. */
interface Ordering {
  supplierId?: string;
  supplierName: string;
}

/** By job; orders without one stand together. */
const lostFor = keepLostTries<Ordering>();

/** Starts an order, once its supplier is known. */
export function NewPurchase() {
  const { projectId } = useLocalSearchParams<{ projectId?: string }>();
  const [typed, type] = useState("");
  const [picked, pick] = useState<Supplier>();
  // A draft that nothing stands on yet, for the same supplier and job.
  const orders = useAddOnce<PurchaseOrder, Ordering>({
    read: async () =>
      wholeOrders(await readNow("purchases:list", { status: "draft", ...(projectId && { projectId }), limit: 200 })),
    idOf: ({ _id }) => _id,
    isFrom: (order, sent) =>
      order.supplierName === sent.supplierName && !order.lines.length && (order.projectId || undefined) === projectId,
    keptRef: lostFor(projectId ?? ""),
  });
  const { save: start, busy } = useFormScreen({
    changed: false,
    async save() {
      const supplierName = picked?.name ?? typed.trim();
      if (!supplierName) throw new Error("Who are you ordering from?");
      const to = picked ? { supplierId: picked._id } : { supplierName };
      const begin = () =>
        orders.add({ supplierName }, () => save("purchases:create", { ...to, ...(projectId && { projectId }) }));
      const first = await begin();
      // A lost try may have started one for another supplier, whom the user has thought better of.
      const added = first.entry && first.sent.supplierName !== supplierName ? await begin() : first;
      return added.entry ? added.entry._id : added.answer.purchaseId;
    },
    next: (id) => openScreen("/purchases/[id]", { id }),
  });
  return (
    <Page>
      {picked ? (
        <Section title="Supplier">
          <Row title={picked.name} subtitle="Tap to change" chevron={false} onPress={() => pick(undefined)} />
        </Section>
      ) : (
        <>
          <Field
            label="Supplier"
            placeholder="Who are you ordering from?"
            value={typed}
            onChangeText={type}
            autoFocus
            autoCapitalize="words"
          />
          <Suppliers search={typed.trim()} onPick={pick} />
        </>
      )}
      <Button label="Start the order" busy={busy} onPress={() => start()} />
    </Page>
  );
}

function Suppliers({ search: typed, onPick }: { search: string; onPick: (supplier: Supplier) => void }) {
  const search = useTypingPause(typed);
  const found = useRpc("purchases:suppliers", { ...(search && { search }), limit: 20 }).data ?? [];
  usePushesOn(found.length);
  if (search) return <SupplierList suppliers={found} onPick={onPick} />;
  return (
    <>
      <SupplierList title="Recently ordered from" suppliers={found.filter(({ recent }) => recent)} onPick={onPick} />
      <SupplierList title="Other suppliers" suppliers={found.filter(({ recent }) => !recent)} onPick={onPick} />
    </>
  );
}

interface SupplierListProps {
  title?: string;
  suppliers: Supplier[];
  onPick: (supplier: Supplier) => void;
}

function SupplierList({ title, suppliers, onPick }: SupplierListProps) {
  if (!suppliers.length) return null;
  return (
    <Section title={title}>
      <Rows>
        {suppliers.map((supplier) => (
          <Row
            key={supplier._id}
            title={supplier.name}
            subtitle={supplier.isSupplier && title !== "Other suppliers" ? "Supplier" : undefined}
            chevron={false}
            onPress={() => onPick(supplier)}
          />
        ))}
      </Rows>
    </Section>
  );
}
