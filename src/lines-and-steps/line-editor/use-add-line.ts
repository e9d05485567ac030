import { hashKey } from "@tanstack/react-query";
import { useRole } from "@/app-frame/roles";
import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow, useRpc } from "@/app-frame/use-rpc";
import type { Entity } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import { attributesOf } from "@/records/material-picks";
import { numberToSave } from "@/screen-kit/typed-number";
import type { ArgsOf } from "@/server-calls/all-calls";
import type { LineParams } from "../line-page/open-line";
import { checkNumbers } from "./line-changes";
import { checkName, type LineForm } from "./line-form";
import { sendChanges } from "./use-save-line";

/** Adds a line to a job, once, also when the answer gets lost. */
export function useAddLine({ jobId = "", groupKey, afterId }: LineParams) {
  const { field, prices } = useRole();
  const known = useRpc("entities:getDetail", jobId ? { entityId: jobId } : null).data?.items;
  const additions = useAddOnce<Entity, LineForm>({
    read: async () => (await readNow("entities:getDetail", { entityId: jobId }))?.items ?? [],
    idOf: ({ _id }) => _id,
    isFrom: ({ name }, sent) => name === sent.name.trim(),
  });

  return async (form: LineForm): Promise<void> => {
    checkName(form);
    checkNumbers({ form, changed: namesOf(form) });
    const line = { ...newLine(form), jobId, groupKey, afterId };
    const added = await additions.add(form, () => save("lines:add", line), known);
    if (!added.entry) return;
    const { entry, sent } = added;
    // What has been typed since the lost try isn't on the line yet.
    const changed = namesOf(form).filter((name) => hashKey([form[name]]) !== hashKey([sent[name]]));
    const { attributes: now = {} } = entry as LineItem;
    if (changed.length)
      await sendChanges(entry._id, { form, changed, now, priced: now }, { field, prices, isPart: false });
  };
}

const namesOf = (form: LineForm) => Object.keys(form) as (keyof LineForm)[];

/** What is said of a new line; what isn't stays out. */
export function newLine(form: LineForm): Omit<ArgsOf<"lines:add">, "jobId"> {
  const material = Object.entries(attributesOf(form.material)).filter(([, value]) => value !== null);
  return {
    name: form.name.trim(),
    quantity: numberToSave(form.quantity) ?? undefined,
    width_mm: numberToSave(form.width) ?? undefined,
    height_mm: numberToSave(form.height) ?? undefined,
    ...Object.fromEntries(material),
    sided: form.sided || undefined,
    specification: form.specification.trim() || undefined,
  };
}
