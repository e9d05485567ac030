import type { ComponentType } from "react";
import type { WidgetSize } from "../home-items";
import { ArtworkWidget } from "./artwork";
import { AssistantBar } from "./assistant";
import { BusinessWidget } from "./business";
import { FloorWidget } from "./floor";
import { InstallsWidget } from "./installs";
import { PrintWidget } from "./print";
import { RepliesWidget } from "./replies";
import { RequestsWidget } from "./requests";
import { TodayWidget } from "./today";
import { TodosWidget } from "./todos";
import { UpcomingWidget } from "./upcoming";
import { FitContext, type WidgetFit } from "./widget-fit";

interface WidgetProps {
  /** A key of the widgets. */
  widget: string;
  size: WidgetSize;
  fit?: WidgetFit;
}

const WIDGETS: Record<string, ComponentType<{ size: WidgetSize }> | undefined> = {
  assistant: AssistantBar,
  todos: TodosWidget,
  today: TodayWidget,
  business: BusinessWidget,
  replies: RepliesWidget,
  requests: RequestsWidget,
  upcoming: UpcomingWidget,
  floor: FloorWidget,
  artwork: ArtworkWidget,
  print: PrintWidget,
  installs: InstallsWidget,
};

const ALONE: WidgetFit = {};

/** What one screen of the app has to say, on a card on Home. */
export function Widget({ widget, size, fit = ALONE }: WidgetProps) {
  const Face = WIDGETS[widget];
  return (
    Face && (
      <FitContext value={fit}>
        <Face size={size} />
      </FitContext>
    )
  );
}
