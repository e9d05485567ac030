/*
 * Shows whether a script is on and where it came from, with a button that flips it through
 * `switchScript`.
 */
import type { Script } from "@/records/scripts";
import { Button } from "@/screen-kit/button";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { switchScript } from "../change-script";

/**
 * `changed` only matters for a starter: a script of one's own reads "Yours" either way.
 */
function origin({ starter, changed }: Script): string {
  if (!starter) return "Yours";
  return changed ? "Came with Zovri · changed by you" : "Came with Zovri";
}

export function OnOrOff({ script }: { script: Script }) {
  const { _id: scriptId, enabled } = script;
  // Sends the state that is wanted, worked out from the script as shown, and not a bare "toggle".
  const { run, busy } = useAction(() => switchScript(scriptId, !enabled));
  return (
    <Section>
      <Row
        title={enabled ? "On" : "Off"}
        subtitle={origin(script)}
        right={
          <Button
            label={enabled ? "Switch off" : "Switch on"}
            kind={enabled ? "secondary" : "primary"}
            size="sm"
            busy={busy}
            onPress={run}
          />
        }
      />
    </Section>
  );
}
