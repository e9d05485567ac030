import { useEffect, useEffectEvent, useState } from "react";
import { rpc } from "@/app-frame/server-client";
import type { LineItem } from "@/records/lines";
import type { useLinePlans } from "../line-plans/use-line-plans";
import { suggestedPlans } from "./to-fill-in";

/** Has the server match lines to products as soon as the screen shows; `again` asks once more after a failure. */
export function useMatching(
  lines: readonly LineItem[],
  { plans, takeIn }: Pick<ReturnType<typeof useLinePlans>, "plans" | "takeIn">,
) {
  const [state, setState] = useState<"under way" | "done" | "failed">(lines.length ? "under way" : "done");
  // Also when it is asked again, it doesn't touch what the user has picked before that.
  const [untouched] = useState(plans);
  const match = useEffectEvent(async () => {
    const lineIds = lines.map(({ _id }) => _id);
    const answer = await rpc("mutation", "products:suggestForLines", { lineIds });
    if (answer.asked) takeIn(untouched, suggestedPlans(answer.lines));
  });
  useEffect(() => {
    if (state !== "under way") return;
    match().then(
      () => setState("done"),
      () => setState("failed"),
    );
  }, [state]);
  return { isMatching: state === "under way", hasFailed: state === "failed", again: () => setState("under way") };
}
