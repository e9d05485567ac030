import { useRef } from "react";
import type { LineParams } from "@/app-frame/opening/open-line";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import { amountToSend } from "@/records/amount";
import type { Entity } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import { attributesOf } from "@/records/material-picks";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { ArgsOf } from "@/server-calls/all-calls";
import { checkNumbers } from "./line-changes";
import { checkName, type LineForm } from "./line-form";
import { priceChanges, sendChanges } from "./use-save-line";

/** Adds a line to a job, once, also when the answer gets lost. */
export function useAddLine({ jobId = "", groupKey, afterId }: LineParams) {
  const { field, prices } = useRole();
  const known = useRpc("entities:getDetail", jobId ? { entityId: jobId } : null).data?.items;
  const additions = useAddOnce<Entity, LineForm>({
    read: async () => (await readNow("entities:getDetail", { entityId: jobId }))?.items ?? [],
    idOf: ({ _id }) => _id,
    isFrom: isAsSent,
  });
  /** The line that a try without an answer has left, and what was sent of it. */
  const left = useRef<{ line: LineItem; sent: LineForm[] }>(undefined);

  /** What has been typed since isn't on that line yet. */
  async function change({ line, sent }: NonNullable<typeof left.current>, form: LineForm): Promise<void> {
    const changed = namesOf(form).filter((name) => sent.some((one) => !isSameValue(one[name], form[name])));
    sent.push(form);
    if (!changed.length) return;
    const now = line.attributes ?? {};
    const saver = { field, prices, isPart: false };
    await sendChanges(line._id, { form, changed }, saver);
    await priceChanges(line._id, { form, changed, now, priced: now }, saver);
    await refreshReads();
  }

  return async (form: LineForm): Promise<void> => {
    checkName(form);
    checkNumbers({ form, changed: namesOf(form) });
    if (left.current) return change(left.current, form);
    const line = { ...newLine(form), jobId, groupKey, afterId };
    const added = await additions.add(form, () => save("lines:add", line), known);
    if (!added.entry) return;
    left.current = { line: added.entry as LineItem, sent: [added.sent] };
    await change(left.current, form);
  };
}

/** A colleague may have added another one of the same name meanwhile: there are "Delivery" and "Installation" on most jobs. */
function isAsSent({ name, attributes }: Entity, form: LineForm): boolean {
  const sent = newLine(form);
  const isSame = (key: "quantity" | "width_mm" | "height_mm") =>
    sent[key] === undefined || sent[key] === attributes?.[key];
  return name === sent.name && isSame("quantity") && isSame("width_mm") && isSame("height_mm");
}

const namesOf = (form: LineForm) => Object.keys(form) as (keyof LineForm)[];

/** What is said of a new line; what isn't stays out. */
function newLine(form: LineForm): Omit<ArgsOf<"lines:add">, "jobId"> {
  const material = Object.entries(attributesOf(form.material)).filter(([, value]) => value !== null);
  return {
    name: form.name.trim(),
    quantity: amountToSend(form.quantity),
    width_mm: amountToSend(form.width),
    height_mm: amountToSend(form.height),
    ...Object.fromEntries(material),
    sided: form.sided || undefined,
    specification: form.specification.trim() || undefined,
  };
}
