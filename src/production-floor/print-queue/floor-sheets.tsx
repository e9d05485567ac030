import { refreshReads } from "@/app-frame/reading/query-cache";
import type { RecentPrint } from "@/records/floor";
import { NoteSheet } from "../queue-sheets/note-sheet";
import { ReprintSheet } from "../queue-sheets/reprint-sheet";
import { ChangeStockSheet } from "../usage-sheet/change-stock-sheet";
import { UsageSheet } from "../usage-sheet/usage-sheet";
import type { Floor } from "./use-floor";

/** Whichever short task lies over the queue. */
export function FloorSheets({ floor, recent = [] }: { floor: Floor; recent?: readonly RecentPrint[] }) {
  const { sheet, untold } = floor;
  const noted = recent.find(({ stepId }) => stepId === untold)?.used ?? [];
  // What a finished step has used is asked once the user is through with what they are typing.
  if (!sheet)
    return untold === undefined ? null : (
      <UsageSheet
        key={untold}
        stepId={untold}
        replace={floor.isTold(untold) ? noted : undefined}
        onClose={() => floor.usedTold(untold)}
        onSaved={() => floor.usedTold(untold, "Noted what was used")}
      />
    );
  const { kind, about } = sheet;
  const close = () => floor.closeSheet(sheet);
  const saved = (text: string) => {
    close();
    floor.say({ text });
    refreshReads();
  };
  const task = { stepId: about.stepId, name: about.processName, onClose: close };
  if (kind === "note") return <NoteSheet {...task} notes={about.notes} onSaved={() => saved("Note added")} />;
  if (kind === "stock")
    return <ChangeStockSheet {...task} onSaved={() => saved("Stock changed. The office has been told.")} />;
  if (kind === "used")
    return (
      <UsageSheet
        stepId={about.stepId}
        replace={about.used}
        onClose={close}
        onSaved={() => saved("Noted what was really used")}
      />
    );
  return (
    <ReprintSheet
      {...task}
      target={about.target}
      done={"doneAt" in about ? about.target : (about.qtyDone ?? 0)}
      onSaved={(again) => saved(`${again} to make again. The material used is noted against the job.`)}
    />
  );
}
