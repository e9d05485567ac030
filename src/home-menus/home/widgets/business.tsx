import { useRpc } from "@/app-frame/reading/use-rpc";
import { JOB_STAGES, type JobStage } from "@/records/status-words";
import { money } from "@/screen-kit/words";
import type { WidgetSize } from "../home-items";
import { Count, Counts, Under } from "./count";
import { openBarScreen, openJobsAt } from "./open-bar-screen";
import { WidgetCard } from "./widget-card";
import { WidgetRead } from "./widget-states";

/** The colour of a stage before a figure, which opens the jobs there. */
export const atStage = (key: JobStage["key"]) => ({
  dot: JOB_STAGES.find((stage) => stage.key === key)?.color,
  onPress: () => openJobsAt(key),
});

export const lateWords = (count = 0): string | undefined => (count > 0 ? `${count} late` : undefined);

/** The jobs by how far they are. */
export function BusinessWidget({ size }: { size: WidgetSize }) {
  const { data, error, errorUpdateCount } = useRpc("reports:homeManagement");
  return (
    <WidgetCard widget="business" onOpen={() => openBarScreen("jobs")} fill>
      <WidgetRead read={{ data: data && (data.tiles ?? null), error, errorUpdateCount }}>
        {({ toQuote, quoteSent, inProgress, toInvoice }) => {
          const late = lateWords(inProgress?.overdue);
          if (size === "small")
            return (
              <Counts>
                <Count
                  look="big"
                  label="In progress"
                  count={inProgress?.count}
                  late={late}
                  {...atStage("in_progress")}
                />
                <Under words={`${toQuote?.count ?? 0} to quote · ${toInvoice?.count ?? 0} to invoice`} />
              </Counts>
            );
          const worth = (tile?: { value?: number }) => (tile?.value ? money(tile.value) : undefined);
          return (
            <Counts across>
              <Count
                look="tile"
                label="To quote"
                count={toQuote?.count}
                under={worth(toQuote)}
                {...atStage("quoting")}
              />
              <Count
                look="tile"
                label="Quote sent"
                count={quoteSent?.count}
                under={worth(quoteSent)}
                {...atStage("quote_sent")}
              />
              <Count
                look="tile"
                label="In progress"
                count={inProgress?.count}
                under={late ? undefined : worth(inProgress)}
                late={late}
                {...atStage("in_progress")}
              />
              <Count
                look="tile"
                label="To invoice"
                count={toInvoice?.count}
                under={worth(toInvoice)}
                {...atStage("to_invoice")}
              />
            </Counts>
          );
        }}
      </WidgetRead>
    </WidgetCard>
  );
}
