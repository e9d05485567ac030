import { useRpc } from "@/app-frame/reading/use-rpc";
import { WidgetCard } from "./widget-card";
import { LineRows } from "./widget-rows";
import { Quiet, WidgetRead } from "./widget-states";

/** The lines that need artwork, and those whose proof is with the customer. */
export function ArtworkWidget() {
  const read = useRpc("reports:homeProduction");
  return (
    <WidgetCard widget="artwork">
      <WidgetRead read={read}>
        {({ needArtwork = [], awaitingSignOff = [] }) => (
          <>
            <LineRows title="Needs artwork" lines={needArtwork} />
            <LineRows title="Waiting on the customer" lines={awaitingSignOff} />
            {!needArtwork.length && !awaitingSignOff.length && <Quiet words="No lines waiting on artwork." />}
          </>
        )}
      </WidgetRead>
    </WidgetCard>
  );
}
