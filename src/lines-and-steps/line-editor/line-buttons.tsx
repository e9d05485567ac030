import { useRef } from "react";
import { openLineInstead } from "@/app-frame/opening/open-line";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { PRODUCTS_ON_JOBS } from "@/records/build-switches";
import { isCancelled, isLiveLine, type LineItem } from "@/records/lines";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { useLeadOn } from "@/screen-kit/page/use-lead-on";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { useAction } from "@/screen-kit/use-action";
import { bringBack, cancelLines, duplicateLines, isItOffJob } from "../line-menus/line-actions";
import type { LineView } from "../line-records/line-view";
import { FieldGroup } from "./field-group";

interface LineButtonsProps {
  view: LineView;
  /** As it is typed. */
  name: string;
  leave: () => void;
}

/** What else can be done with a line or part. */
export function LineButtons({ view, name, leave }: LineButtonsProps) {
  const { line, partOf } = view;
  const cancelled = isCancelled(line);
  const duplicate = useDuplicate(view);
  const stop = useAction(() => (cancelled ? bringBack([line]) : cancelLines([line])));
  const remove = useRemove(view, name, leave);
  if (partOf)
    return (
      <FieldGroup title="This part">
        <Button label="Remove this part" kind="danger" busy={remove.busy} onPress={remove.run} />
      </FieldGroup>
    );
  return (
    <FieldGroup title="This line">
      <Button
        label="Duplicate line"
        detail="Another one just under it, to change"
        icon="copy-outline"
        kind="secondary"
        busy={duplicate.busy}
        onPress={duplicate.run}
      />
      {PRODUCTS_ON_JOBS && (
        <Button
          label="Make a product from this line"
          detail="Its size, parts, steps and price, kept in Products"
          icon="cube-outline"
          kind="secondary"
          onPress={() => openScreen("/jobs/make-product", { lineId: line._id })}
        />
      )}
      <Button
        label={cancelled ? "Bring this line back" : "Cancel this line"}
        detail={cancelled ? "Back on the job and the total" : "Stays on the job, crossed out and off the total"}
        kind="secondary"
        busy={stop.busy}
        onPress={stop.run}
      />
      <Button label="Remove line" kind="danger" busy={remove.busy} onPress={remove.run} />
    </FieldGroup>
  );
}

function useDuplicate({ line, jobId = "" }: LineView) {
  const leadOn = useLeadOn();
  const known = useRpc("entities:getDetail", jobId ? { entityId: jobId } : null).data;
  // Here nobody sees the copy that a lost answer has left on the job, so a second tap doesn't ask for another one.
  const before = useRef<LineItem[]>(undefined);
  return useAction(async () => {
    if (!before.current) {
      const job = known ?? (await readNow("entities:getDetail", { entityId: jobId }));
      before.current = job?.items.filter(isLiveLine) ?? [];
    }
    const [copy] = await duplicateLines([line], jobId, before.current);
    if (copy) leadOn(() => openLineInstead({ id: copy }));
  });
}

function useRemove({ line: { _id: entityId }, partOf }: LineView, name: string, leave: () => void) {
  const removeAndLeave = useDeleteAndLeave(leave);
  return useAction(async () => {
    const isSure = await (partOf
      ? confirm(
          "Remove this part?",
          `"${name}" comes off ${partOf.name} with its steps. The line's price is worked out again from the parts left.`,
          "Remove",
        )
      : confirm(
          "Remove this line?",
          `"${name}" comes off the job, with its parts, steps and files. To keep it on the job but stop making it, cancel it instead.`,
          "Remove",
        ));
    if (isSure) await removeAndLeave(() => save("lines:remove", { entityId, hard: true }).catch(isItOffJob(entityId)));
  });
}
