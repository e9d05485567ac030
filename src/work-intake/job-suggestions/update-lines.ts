import { readNow } from "@/app-frame/reading/use-rpc";
import { isItStillOpen } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { BehindProduct } from "@/records/job-suggestions";
import type { ProductChanges } from "@/records/line-products";
import { confirm } from "@/screen-kit/dialogs";

/** What would change on one line, under its name. */
export function changesWords(name: string, { changes = [], kept = [] }: ProductChanges): string {
  const said = changes.map(({ what, now, product }) => `${what}: ${now} → ${product}`);
  return [
    name,
    ...(said.length ? said : ["Nothing on it changes"]).map((words) => `  ${words}`),
    ...(kept.length ? [`  Stays as set on the line: ${kept.join(", ").toLowerCase()}`] : []),
  ].join("\n");
}

/** Brings lines up to date with their product, once the user has seen what changes. */
export async function updateLines({ jobId, lines = [] }: BehindProduct): Promise<void> {
  const lineIds = lines.map(({ id }) => id);
  const all = await Promise.all(lineIds.map((entityId) => readNow("products:lineChanges", { entityId })));
  const message = all.map((changes, index) => changesWords(lines[index]?.name ?? "", changes)).join("\n\n");
  const [only] = lines;
  const isSure =
    lines.length === 1 && only
      ? confirm(`Update ${only.name} from ${only.product}?`, message, "Update the line", false)
      : confirm(`Update ${lines.length} lines from their product?`, message, `Update ${lines.length} lines`, false);
  if (!(await isSure)) return;

  // Lines that somebody has taken off their product meanwhile are no longer behind it, either.
  const { updated } = await save("products:updateLines", { lineIds }).catch(
    isItStillOpen("products:linesBehind", { jobId }, ({ lines }) =>
      lines.some(({ lineId }) => lineIds.includes(lineId)),
    ),
  );
  showAlert(
    updated === 1 ? "1 line is up to date" : `${updated} lines are up to date`,
    "Anything set on a line itself stayed.",
  );
}
