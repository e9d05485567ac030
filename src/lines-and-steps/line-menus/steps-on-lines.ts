import { readNow } from "@/app-frame/reading/use-rpc";
import { untilShown } from "@/app-frame/saving/save";
import { type LineItem, lineCode } from "@/records/lines";
import type { RoutePlan } from "@/records/steps";
import { confirm } from "@/screen-kit/dialogs";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { changesWords, giveStepsAsPlanned } from "../steps/plan-steps";
import type { LineMenuContext } from "./menu-context";

/** One more step for each of the lines, or the steps of another one in place of theirs. */
type Mode = "add" | "same";

/** Gives several lines steps, once the user has seen what changes. */
export async function stepsOnLines(lines: readonly LineItem[], mode: Mode, context: LineMenuContext): Promise<void> {
  const picked = await (mode === "add" ? pickProcess(lines, context) : pickLine(lines, context));
  if (!picked) return;
  const wanted = mode === "add" ? { step: { processId: picked } } : { fromLineId: picked };
  const giving = giveStepsAsPlanned(lines, wanted, (plan) => {
    const these = counted(plan.changes.length, "line");
    const title = mode === "add" ? `Add ${plan.steps.join(", ")} to ${these}?` : `Give ${these} these steps?`;
    return confirm(title, whatChanges(plan), mode === "add" ? `Add to ${these}` : `Change ${these}`, false);
  });
  await untilShown(giving);
}

const pickProcess = (lines: readonly LineItem[], { choose }: LineMenuContext): Promise<string | null> =>
  choose({
    title: `Add a step to ${lines.length === 1 ? lines[0]?.name : counted(lines.length, "line")}`,
    options: [],
    reading: { words: "Loading the processes…", options: processOptions },
    search: true,
    placeholder: "Print, laminate, cut…",
  });

const processOptions = async () =>
  (await readNow("processes:list"))
    .filter(({ archived }) => !archived)
    .map(({ _id, name, description }) => ({ key: _id, label: name, subtitle: description }));

const pickLine = (lines: readonly LineItem[], { choose, allLines }: LineMenuContext): Promise<string | null> =>
  choose({
    title: "Same steps as which line?",
    options: allLines
      .filter((line) => !lines.some(({ _id }) => _id === line._id))
      .map(({ _id, name, attributes }) => ({ key: _id, label: name, subtitle: lineCode(attributes) })),
  });

function whatChanges(plan: RoutePlan): string {
  const left = plan.skipped.map(({ name, why }) => `${name} (${why})`).join(", ");
  const told = changesWords(plan, ({ after }) => after.join(" → "));
  return joined([...told, left && `Left as they are: ${left}`], "\n");
}
