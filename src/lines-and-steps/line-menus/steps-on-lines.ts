import { unlessSaved } from "@/app-frame/api-error";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";
import { showAlert } from "@/platform/alert";
import { counted } from "@/records/counted";
import { type LineItem, lineCode } from "@/records/lines";
import type { Process } from "@/records/processes";
import { inStepOrder, type RoutePlan } from "@/records/steps";
import { confirm } from "@/screen-kit/dialogs";
import type { ArgsOf } from "@/server-calls/all-calls";
import type { LineMenuContext } from "./menu-context";

/** One more step for each of the lines, or the steps of another one in place of theirs. */
type Mode = "add" | "same";

type Wanted = ArgsOf<"routes:onLines">;

/** Gives several lines steps, once the user has seen what changes. */
export async function stepsOnLines(lines: readonly LineItem[], mode: Mode, context: LineMenuContext): Promise<void> {
  const picked = await (mode === "add" ? pickProcess(lines, context) : pickLine(lines, context));
  if (!picked) return;
  const wanted: Wanted = {
    lineIds: lines.map(({ _id }) => _id),
    ...(mode === "add" ? { step: { processId: picked } } : { fromLineId: picked }),
  };
  const plan = await readNow("routes:onLinesPlan", wanted);
  if (!plan.changes.length) {
    showAlert("Nothing to change", whySkipped(plan));
    return;
  }
  const these = counted(plan.changes.length, "line");
  const title = mode === "add" ? `Add ${plan.steps.join(", ")} to ${these}?` : `Give ${these} these steps?`;
  if (await confirm(title, whatChanges(plan), mode === "add" ? `Add to ${these}` : `Change ${these}`, false))
    await save("routes:onLines", wanted).catch(unlessSaved(() => isCarriedOut(plan, lines)));
}

async function pickProcess(lines: readonly LineItem[], { choose }: LineMenuContext): Promise<string | null> {
  const processes = await readNow("processes:list", {}).catch((): Process[] => []);
  return choose({
    title: `Add a step to ${lines.length === 1 ? lines[0]?.name : counted(lines.length, "line")}`,
    options: processes
      .filter(({ archived }) => !archived)
      .map(({ _id, name, description }) => ({ key: _id, label: name, subtitle: description })),
    search: true,
    placeholder: "Print, laminate, cut…",
  });
}

const pickLine = (lines: readonly LineItem[], { choose, allLines }: LineMenuContext): Promise<string | null> =>
  choose({
    title: "Same steps as which line?",
    options: allLines
      .filter((line) => !lines.some(({ _id }) => _id === line._id))
      .map(({ _id, name, attributes }) => ({ key: _id, label: name, subtitle: lineCode(attributes) })),
  });

const whySkipped = ({ skipped }: RoutePlan): string =>
  skipped.map(({ name, why }) => `${name}: ${why}`).join("\n") || "Those lines already have these steps.";

const MOST_CHANGES = 6;

function whatChanges({ changes, skipped }: RoutePlan): string {
  const told = changes.slice(0, MOST_CHANGES).map(({ name, after }) => `${name}: ${after.join(" → ")}`);
  const more = changes.length - told.length;
  const left = skipped.map(({ name, why }) => `${name} (${why})`).join(", ");
  return [...told, more > 0 && `and ${more} more`, left && `Left as they are: ${left}`].filter(Boolean).join("\n");
}

/** Whether every line has the steps that it was to get. */
async function isCarriedOut({ changes }: RoutePlan, lines: readonly LineItem[]): Promise<boolean> {
  const steps = await readNow("processes:forItems", { itemIds: lines.map(({ _id }) => _id) });
  const namesOf = ({ _id }: LineItem) =>
    inStepOrder(steps[_id] ?? []).flatMap(({ name, archived }) => (archived ? [] : name));
  return changes.every(({ name, after }) =>
    lines.some((line) => line.name === name && namesOf(line).join() === after.join()),
  );
}
