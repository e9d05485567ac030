import { readNow } from "@/app-frame/reading/use-rpc";
import { showAlert } from "@/platform/alert";
import { isLiveLine } from "@/records/lines";
import type { RoutePlan } from "@/records/steps";
import type { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm, readToAsk } from "@/screen-kit/dialogs";
import { counted } from "@/words/counted";
import { changesWords, giveStepsAsPlanned } from "./plan-steps";

const ALL = "all";

/** Gives a line's steps to others of its job, once the user has picked them and seen what changes. */
export async function copyToOthers(
  lineId: string,
  jobId: string,
  { choose, inFront }: { choose: ReturnType<typeof useChooser>; inFront: () => Promise<void> },
): Promise<void> {
  const job = await readToAsk(() => readNow("entities:getDetail", { entityId: jobId }), inFront);
  if (job === undefined) return;
  const others = (job?.items ?? []).filter(isLiveLine).filter(({ _id }) => _id !== lineId);
  if (!others.length) {
    showAlert("No other lines", "This is the only line on the job.");
    return;
  }
  const picked = await choose({
    title: "Copy these steps to…",
    options: [
      { key: ALL, label: `Every other line on the job (${others.length})` },
      ...others.map(({ _id, name }) => ({ key: _id, label: name })),
    ],
    placeholder: "Search the job's lines",
  });
  if (!picked) return;
  const lines = picked === ALL ? others : others.filter(({ _id }) => _id === picked);
  const given = await giveStepsAsPlanned(lines, { fromLineId: lineId }, (plan) => {
    const these = counted(plan.changes.length, "line");
    return confirm(`Give ${these} these steps?`, whatChanges(plan), `Change ${these}`, false);
  });
  if (!given) return;
  const { length } = given.changes;
  const now = `${counted(length, "line")} now ${length === 1 ? "has" : "have"}`;
  showAlert("Steps copied", `${now} the same steps. Undo on the website takes it back.`);
}

function whatChanges(plan: RoutePlan): string {
  const told = changesWords(plan, ({ before }) =>
    before.length ? `${counted(before.length, "step")} now` : "no steps now",
  );
  const left = plan.skipped.map(({ name }) => name).join(", ");
  return [
    plan.steps.join(" → "),
    "",
    "They replace the steps on:",
    ...told,
    ...(left ? [`Left as they are: ${left}`] : []),
  ].join("\n");
}
