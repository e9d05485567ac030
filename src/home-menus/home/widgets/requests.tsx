import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Count, Counts, Under } from "./count";
import { WidgetCard } from "./widget-card";
import { WidgetRead } from "./widget-states";

/** How many requests have come in, and how many of them are needed soon. */
export function RequestsWidget() {
  const read = useRpc("feed:counts", {}, { refetchInterval: 60_000 });
  return (
    <WidgetCard widget="requests" onOpen={() => openScreen("/requests")} fill>
      <WidgetRead read={read}>
        {({ possibleJobs, urgentRequests = 0 }) => (
          <Counts>
            <Count look="big" label="Waiting" count={possibleJobs} />
            {urgentRequests > 0 ? (
              <Under tone="warning" words={`${urgentRequests} needed soon`} />
            ) : (
              <Under words="None needed soon" />
            )}
          </Counts>
        )}
      </WidgetRead>
    </WidgetCard>
  );
}
