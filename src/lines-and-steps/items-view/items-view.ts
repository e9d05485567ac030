/** How a job's lines can look, in the order offered. */
export const ITEMS_VIEWS = [
  {
    key: "tracker",
    label: "Progress list",
    description:
      "One bar for each line, with where it's up to in words. Open a line for its pieces and every step to tick.",
  },
  {
    key: "whiteboard",
    label: "Workshop whiteboard",
    description: "A tick column for each kind of step, like the board on the wall. Phones show the tracker.",
  },
  {
    key: "list",
    label: "As before",
    description: "The list as it was: a status on each line, its steps on the line's own screen.",
  },
] as const;
export type ItemsView = (typeof ITEMS_VIEWS)[number]["key"];

export const DEFAULT_ITEMS_VIEW: ItemsView = "tracker";

const isItemsView = (value: unknown): value is ItemsView => ITEMS_VIEWS.some(({ key }) => key === value);

/** What the business has chosen, or the usual. */
export function itemsViewOf(settings: unknown): ItemsView {
  const chosen = (settings as { itemsView?: unknown } | null | undefined)?.itemsView;
  return isItemsView(chosen) ? chosen : DEFAULT_ITEMS_VIEW;
}
