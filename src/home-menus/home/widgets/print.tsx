import { useRpc } from "@/app-frame/reading/use-rpc";
import type { WidgetSize } from "../home-items";
import { Count, Counts } from "./count";
import { openBarScreen } from "./open-bar-screen";
import { WidgetCard } from "./widget-card";
import { LineRows } from "./widget-rows";
import { Quiet, WidgetRead } from "./widget-states";

const open = () => openBarScreen("print-queue");

/** What waits for the printers, and what is on them. */
export function PrintWidget({ size }: { size: WidgetSize }) {
  const read = useRpc("reports:homePrinter");
  const isSmall = size === "small";
  return (
    <WidgetCard widget="print" onOpen={open} fill={isSmall}>
      <WidgetRead read={read}>
        {({ tiles, ready = [], printing = [] }) =>
          isSmall ? (
            <Counts>
              <Count look="big" label="Ready to print" count={tiles?.ready} />
              <Count label="On the printer" count={tiles?.printing} />
            </Counts>
          ) : (
            <>
              <LineRows title="Ready to print" lines={ready} onMore={open} />
              <LineRows title="On the printer" lines={printing} onMore={open} />
              {!ready.length && !printing.length && <Quiet words="Nothing waiting on the printers." />}
            </>
          )
        }
      </WidgetRead>
    </WidgetCard>
  );
}
