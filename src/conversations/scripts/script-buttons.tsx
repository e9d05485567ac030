import { useEffect, useEffectEvent } from "react";
import { StyleSheet, View } from "react-native";
import { refreshOtherReads } from "@/app-frame/reading/query-cache";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { showAlert } from "@/platform/alert";
import type { ScriptButton, ScriptRun } from "@/records/scripts";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { useUnlessRefused } from "@/screen-kit/loaded";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { useKept } from "@/screen-kit/saving/use-kept";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { isUnderWay, runWords } from "./script-words";
import { useStartRun } from "./use-start-run";

/** A job, or a line of one. */
type ScriptButtonsProps = { on: "job"; projectId: string } | { on: "line"; itemId: string };

/** The business's scripts that run there, a button each. Each run's end is told here once. */
export function ScriptButtons({ on, ...place }: ScriptButtonsProps) {
  const { data: scripts = [] } = useRpc("scripts:buttons", { on });
  usePushesOn(scripts.length > 0);
  const placeId = "itemId" in place ? place.itemId : place.projectId;
  const { follow, active } = useFollowedRun(placeId);
  const start = useStartRun(placeId);
  const { run: press, busy } = useAction(async ({ _id: scriptId, name, summary }: ScriptButton) => {
    if (!(await confirm(`Run ${name}?`, summary || `It runs on this ${on} now.`, "Run it", false))) return;
    follow({ runId: await start({ scriptId, ...place }), name });
  });
  if (!scripts.length) return null;
  return (
    <View style={styles.buttons}>
      {scripts.map((script) => {
        const isActive = active?.name === script.name;
        return (
          <Button
            key={script._id}
            label={script.name}
            detail={isActive ? "Running. It takes a minute or so" : undefined}
            icon="flash-outline"
            kind="secondary"
            size="sm"
            busy={isActive || (busy && !active)}
            disabled={!!active}
            onPress={() => press(script)}
          />
        );
      })}
    </View>
  );
}

interface Started {
  runId: string;
  /** The script's. */
  name: string;
}

const WHILE_UNDER_WAY = 3_000;

/** One that never ends on the server mustn't keep the buttons, and the app's updates, waiting for good. */
const LONGEST = 10 * 60_000;

/** Whoever leaves the place while one runs there, and comes back, sees it still, and doesn't start it again. */
function useFollowedRun(placeId: string) {
  const [started, keep] = useKept<Started | undefined>(`script run on ${placeId}`, undefined);
  const runId = started?.runId;
  const progress = useRpc("scripts:progress", runId ? { runId } : null, {
    refetchInterval: ({ state }) => (!state.data || isUnderWay(state.data)) && WHILE_UNDER_WAY,
  });
  const { data } = useUnlessRefused(progress, null);
  const run = data && data._id === runId ? data : undefined;
  // The run of a script that was removed is gone, too.
  const hasEnded = data === null || (!!run && !isUnderWay(run));
  const tellEnd = useEffectEvent(() => {
    if (run && started) sayEnd(run, started.name);
    else if (started) showAlert(`${started.name} was started`, "How it went can't be seen here.");
    keep(undefined);
    refreshOtherReads("scripts:progress");
  });
  useEffect(() => {
    if (hasEnded) tellEnd();
  }, [hasEnded]);
  const follow = (begun: Started) => {
    keep(begun);
    setTimeout(keep, LONGEST, (now?: Started) => (now?.runId === begun.runId ? undefined : now));
  };
  return { follow, active: started };
}

function sayEnd(run: ScriptRun, name: string): void {
  if (run.status === "failed") showAlert(`${name} stopped`, run.error || "It stopped before it finished.");
  else showAlert(name, runWords(run));
}

const styles = StyleSheet.create({ buttons: { gap: space.sm } });
