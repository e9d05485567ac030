import { randomId } from "@/platform/random-id";

/** How big a widget is on its page. */
export type WidgetSize = "small" | "wide" | "list" | "bar";

export const SIZE_NAMES: Record<WidgetSize, string> = { small: "Small", wide: "Wide", list: "List", bar: "Bar" };

interface AppItem {
  id: string;
  kind: "app";
  /** A key of the apps. */
  app: string;
}

export interface WidgetItem {
  id: string;
  kind: "widget";
  /** A key of the widgets. */
  widget: string;
  size: WidgetSize;
}

/** One thing on Home. Its id is on one page alone. */
export type HomeItem = AppItem | WidgetItem;
export type HomePage = readonly HomeItem[];
export type HomePages = readonly HomePage[];

/** An app is on Home once at most, so its key makes its id. */
export const appItem = (app: string): AppItem => ({ id: `app:${app}`, kind: "app", app });

/** A new widget; the same one may be on Home as often as the user likes. */
export const widgetItem = (widget: string, size: WidgetSize): WidgetItem => ({
  id: `widget:${widget}:${randomId()}`,
  kind: "widget",
  widget,
  size,
});
