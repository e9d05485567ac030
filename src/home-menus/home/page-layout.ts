import type { HomeItem, HomePage, HomePages } from "./home-items";
import type { Columns } from "./kept-home";
import { spillToNext } from "./page-edits";

/** The margin at each side of a page. */
export const GUTTER = 16;
/** Until they are measured. */
const BAR_HEIGHT = 62;
const LIST_HEIGHT = 150;
/** No list is held lower. */
const LEAST_LIST = 200;
/** A page may be that much too high before anything moves on. */
const SLACK = 8;

export interface HomeMetrics {
  width: number;
  columns: number;
  /** Between the margins. */
  inner: number;
  cell: number;
  icon: number;
  /** At either side of an icon. */
  inset: number;
  /** The height of a row: icon, name and gaps. */
  row: number;
}

export function metricsFor(width: number, chosen: Columns): HomeMetrics {
  const inner = width - 2 * GUTTER;
  const columns = width >= 600 ? Math.min(8, Math.floor(inner / 110)) : chosen;
  const cell = inner / columns;
  const icon = Math.min(columns === 3 ? 76 : 60, Math.floor(cell - 22));
  return { width, columns, inner, cell, icon, inset: (cell - icon) / 2, row: icon + 40 };
}

/** Where an item stands on its page. */
export interface ItemFrame {
  x: number;
  y: number;
  w: number;
  h: number;
  /** How high a list may get. */
  most?: number;
}

export interface PageLayout {
  frames: ReadonlyMap<string, ItemFrame>;
  height: number;
}

/** Whether an item takes the page's whole width and its own height. */
export const flows = (item: HomeItem): boolean =>
  item.kind === "widget" && (item.size === "list" || item.size === "bar");

/** In cells. */
function spanOf(item: HomeItem, columns: number): { w: number; h: number } {
  if (item.kind === "app") return { w: 1, h: 1 };
  return { w: item.size === "wide" ? Math.min(4, columns) : 2, h: 2 };
}

function mostFor(top: number, pageHeight: number): number | undefined {
  if (!pageHeight) return undefined;
  const most = Math.max(LEAST_LIST, Math.round(pageHeight * 0.6));
  const room = pageHeight - top - 14;
  return room >= LEAST_LIST ? Math.min(most, room) : most;
}

/** Places the items of a page: in a grid, first where there is room, and those of the whole width in between. */
export function layOut(
  items: HomePage,
  { columns, cell, inset, inner, row }: HomeMetrics,
  heights: ReadonlyMap<string, number>,
  pageHeight: number,
): PageLayout {
  const frames = new Map<string, ItemFrame>();
  let top = 4;
  let taken: boolean[][] = [];
  const closeGrid = () => {
    top += taken.length * row;
    taken = [];
  };

  for (const item of items) {
    if (flows(item)) {
      closeGrid();
      const isList = item.kind === "widget" && item.size === "list";
      const most = isList ? mostFor(top, pageHeight) : undefined;
      const wanted = heights.get(item.id) ?? (isList ? LIST_HEIGHT : BAR_HEIGHT);
      const h = Math.min(wanted, most ?? wanted);
      frames.set(item.id, { x: GUTTER + inset, y: top + 6, w: inner - 2 * inset, h, most });
      top += h + 22;
      continue;
    }
    const { w, h } = spanOf(item, columns);
    const [r, c] = firstFree(taken, w, h, columns);
    for (let y = r; y < r + h; y += 1) {
      const line = taken[y] ?? [];
      for (let x = c; x < c + w; x += 1) line[x] = true;
      taken[y] = line;
    }
    frames.set(item.id, { x: GUTTER + c * cell, y: top + r * row, w: w * cell, h: h * row });
  }
  closeGrid();
  return { frames, height: top };
}

function firstFree(taken: boolean[][], w: number, h: number, columns: number): [row: number, column: number] {
  for (let r = 0; ; r += 1)
    for (let c = 0; c + w <= columns; c += 1) {
      const rows = taken.slice(r, r + h);
      if (!rows.some((line) => line.slice(c, c + w).some(Boolean))) return [r, c];
    }
}

/** The pages with what doesn't fit on one moved on to the next. What doesn't show takes no room. */
export function fitted(
  pages: HomePages,
  metrics: HomeMetrics,
  heights: ReadonlyMap<string, number>,
  pageHeight: number,
  shows: (item: HomeItem) => boolean = () => true,
): HomePages {
  if (!pageHeight) return pages;
  const visible = pages.map((page) => page.filter(shows));
  const layouts = visible.map((page) => layOut(page, metrics, heights, pageHeight));
  const last = overflowing(visible, heights, layouts, pageHeight);
  return last ? fitted(spillToNext(pages, last.id, last.page), metrics, heights, pageHeight, shows) : pages;
}

/** The last item of the first page that is too high, once everything on that page has been measured. */
function overflowing(
  pages: HomePages,
  heights: ReadonlyMap<string, number>,
  layouts: readonly PageLayout[],
  pageHeight: number,
): { page: number; id: string } | undefined {
  const isMeasured = (item: HomeItem) => !flows(item) || heights.has(item.id);
  const page = layouts.findIndex(({ height }, index) => {
    const items = pages[index] ?? [];
    return items.length > 1 && items.every(isMeasured) && height > pageHeight + SLACK;
  });
  const last = pages[page]?.at(-1);
  return last && { page, id: last.id };
}

/** Beside which item a carried one would land, or at the end of the page. */
type DropSpot = { near: string; after: boolean } | { end: true };

interface Carried {
  id: string;
  /** The finger, from the page's top-left corner. */
  x: number;
  y: number;
}

export function dropTarget(
  items: HomePage,
  { frames, height }: PageLayout,
  { id, x, y }: Carried,
  { cell, columns }: HomeMetrics,
): DropSpot | undefined {
  const from = items.findIndex((item) => item.id === id);
  const index = items.findIndex((item) => {
    const frame = frames.get(item.id);
    return item.id !== id && frame && x >= frame.x && x <= frame.x + frame.w && y >= frame.y && y <= frame.y + frame.h;
  });
  const hit = items[index];
  const frame = hit && frames.get(hit.id);
  if (!hit || !frame) return y > height && from >= 0 && from < items.length - 1 ? { end: true } : undefined;

  const carried = items[from];
  const shape = (item: HomeItem) => (flows(item) ? "whole" : spanOf(item, columns).w);
  const isForwards = from < index;
  if (carried && shape(carried) === shape(hit)) return { near: hit.id, after: isForwards };
  const isPast = frame.w > 2.5 * cell ? y > frame.y + frame.h / 2 : x > frame.x + frame.w / 2;
  return isForwards === isPast ? { near: hit.id, after: isForwards } : undefined;
}
