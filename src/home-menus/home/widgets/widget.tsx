import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";
import type { WidgetSize } from "../home-items";
import { widgetFor } from "../home-widgets";
import type { WidgetFit } from "./widget-fit";

interface WidgetProps {
  /** A key of the widgets. */
  widget: string;
  size: WidgetSize;
  fit?: WidgetFit;
}

/** What one screen of the app has to say, on a card on Home. */
export function Widget({ widget }: WidgetProps) {
  return <SectionNotBuiltYet name={widgetFor(widget)?.title ?? ""} />;
}
