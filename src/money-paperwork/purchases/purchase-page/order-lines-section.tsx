import { useState } from "react";
import type { PurchaseOrder } from "@/records/purchases";
import { Hint } from "@/screen-kit/hint";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { useKept } from "@/screen-kit/saving/use-kept";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { useAction } from "@/screen-kit/use-action";
import { money } from "@/screen-kit/words";
import { lineFacts } from "../order-words";
import { AddLineForm } from "./add-line-form";
import { BLANK_LINE } from "./pick-item";
import { useOrderLines } from "./use-order-lines";

/** The next line of an order while it is typed. It is kept while the page is closed. */
export function useNextLine(orderId: string) {
  const [isAdding, setAdding] = useKept(`form for a line on ${orderId}`, false);
  const [draft, setDraft] = useKept(`next line on ${orderId}`, BLANK_LINE);
  return { isAdding, setAdding, draft, setDraft, typed: isAdding ? draft.description.trim() : "" };
}

interface OrderLinesSectionProps {
  order: PurchaseOrder;
  nextLine: ReturnType<typeof useNextLine>;
}

/** What is on an order, and what it comes to. */
export function OrderLinesSection({ order, nextLine }: OrderLinesSectionProps) {
  const { add, removeLine } = useOrderLines(order);
  const { isAdding, setAdding, draft, setDraft } = nextLine;
  const { lines, status, totalExTax } = order;
  const mayAdd = status === "draft" || status === "ordered";
  const [isNew, setNew] = useState(false);
  /** What "Cancel" was tapped on comes back with the form, but not with the page. */
  const [givenUp, setGivenUp] = useState(BLANK_LINE);
  const toggle = () => {
    setGivenUp(draft);
    setDraft(isAdding ? BLANK_LINE : givenUp);
    setAdding(!isAdding);
    setNew(true);
  };
  const [isOnItsWay, setOnItsWay] = useKept(`line on its way to ${order._id}`, false);
  const { run: addIt } = useAction(async () => {
    setOnItsWay(true);
    if (!(await add(draft).finally(() => setOnItsWay(false)))) return;
    setDraft(BLANK_LINE);
    setGivenUp(BLANK_LINE);
    setAdding(false);
  });
  return (
    <>
      <Section
        title="Lines"
        action={(mayAdd || isAdding) && <TextAction label={isAdding ? "Cancel" : "Add line"} onPress={toggle} />}
      >
        <Rows>
          {lines.map((line) => (
            <Row
              key={line.index}
              title={line.description}
              subtitle={lineFacts(line)}
              detail={line.totalExTax == null ? undefined : money(line.totalExTax, true)}
              holdLabel="Remove this line"
              onLongPress={() => removeLine(line)}
            />
          ))}
          {!lines.length && !isAdding && <Empty icon="list-outline" title="Nothing on this order yet" />}
          {isAdding && (
            <AddLineForm
              order={order}
              draft={draft}
              setDraft={setDraft}
              isNew={isNew}
              onAdd={addIt}
              adding={isOnItsWay}
            />
          )}
          {totalExTax != null && <Row title="Total ex GST" bold detail={money(totalExTax, true)} />}
        </Rows>
      </Section>
      {lines.length > 0 && <Hint>Press and hold a line to remove it.</Hint>}
    </>
  );
}
