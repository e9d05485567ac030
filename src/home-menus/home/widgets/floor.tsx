import { useRpc } from "@/app-frame/reading/use-rpc";
import type { WidgetSize } from "../home-items";
import { atStage, lateWords } from "./business";
import { Count, Counts } from "./count";
import { openJobsAt } from "./open-bar-screen";
import { WidgetCard } from "./widget-card";
import { WidgetRead } from "./widget-states";

/** What is being made, and what it waits for. */
export function FloorWidget({ size }: { size: WidgetSize }) {
  const { data, error, errorUpdateCount } = useRpc("reports:homeProduction");
  return (
    <WidgetCard widget="floor" onOpen={() => openJobsAt("in_progress")} fill>
      <WidgetRead read={{ data: data && (data.tiles ?? null), error, errorUpdateCount }}>
        {({ inProgress, dueThisWeek, needArtwork, awaitingSignOff, overdue }) =>
          size === "small" ? (
            <Counts>
              <Count look="big" label="Due this week" count={dueThisWeek} late={lateWords(overdue)} />
              <Count label="Need artwork" count={needArtwork} />
            </Counts>
          ) : (
            <Counts across>
              <Count
                look="tile"
                label="In progress"
                count={inProgress}
                late={lateWords(overdue)}
                dot={atStage("in_progress").dot}
              />
              <Count look="tile" label="Due this week" count={dueThisWeek} />
              <Count look="tile" label="Need artwork" count={needArtwork} />
              <Count look="tile" label="Waiting on sign-off" count={awaitingSignOff} />
            </Counts>
          )
        }
      </WidgetRead>
    </WidgetCard>
  );
}
