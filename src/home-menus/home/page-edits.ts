/*
 * Works out new pages from old ones without altering those it is given. Moves take the item out
 * everywhere before putting it in, so that an id stands in one place only. A move that can't be
 * made gives back the same pages.
 */
import type { HomeItem, HomePage, HomePages, WidgetSize } from "./home-items";

const isOn = (page: HomePage, id: string) => page.some((item) => item.id === id);
/**
 * A page that this empties stays, so the indexes of the others still hold.
 */
const without = (pages: HomePages, id: string): HomePages => pages.map((page) => page.filter((item) => item.id !== id));
const find = (pages: HomePages, id: string) => pages.flat().find((item) => item.id === id);

/** Changes one page, after adding empty ones until it is there. */
function onPage(pages: HomePages, index: number, change: (page: HomePage) => HomePage): HomePages {
  // Two pages and index 3 make four, with page 2 empty in between.
  const all = Array.from({ length: Math.max(pages.length, index + 1) }, (_, n) => pages[n] ?? []);
  return all.toSpliced(index, 1, change(all[index] ?? []));
}

/** Puts something new on a page: a widget first, an app behind the other apps. */
export function addItem(pages: HomePages, item: HomeItem, index: number): HomePages {
  return onPage(without(pages, item.id), index, (page) => {
    const lastApp = page.findLastIndex(({ kind }) => kind === "app");
    // Behind the last app, even if widgets follow it; with no app there, at the end.
    const index = item.kind === "widget" ? 0 : lastApp < 0 ? page.length : lastApp + 1;
    return page.toSpliced(index, 0, item);
  });
}

export function moveNear(pages: HomePages, id: string, target: string, after: boolean): HomePages {
  const item = find(pages, id);
  // Without the target, the item would be taken out and put in nowhere.
  if (!item || id === target || !find(pages, target)) return pages;
  return without(pages, id).map((page) => {
    // Looked up once the item is out: in a, b, c, moving a after c finds c at 1 and puts a at 2.
    const index = page.findIndex((other) => other.id === target);
    return index < 0 ? page : page.toSpliced(index + (after ? 1 : 0), 0, item);
  });
}

/** Behind everything else there. */
export function moveToPage(pages: HomePages, id: string, index: number): HomePages {
  const item = find(pages, id);
  return item ? onPage(without(pages, id), index, (page) => [...page, item]) : pages;
}

/** Before everything on the next page, for what no longer fits on its own. */
export function spillToNext(pages: HomePages, id: string, index: number): HomePages {
  // Only an item on that very page spills. Taken from the end one by one, c and then b, they stand
  // on the next page as b, c.
  const item = isOn(pages[index] ?? [], id) && find(pages, id);
  return item ? onPage(without(pages, id), index + 1, (page) => [item, ...page]) : pages;
}

export const removeItem = without;

export function removePage(pages: HomePages, index: number): HomePages {
  const left = pages.toSpliced(index, 1);
  // Home keeps at least one page, if only an empty one.
  return left.length ? left : [[]];
}

/**
 * An app with this id stays as it is, since only widgets have a size.
 */
export const resizeItem = (pages: HomePages, id: string, size: WidgetSize): HomePages =>
  pages.map((page) => page.map((item) => (item.id === id && item.kind === "widget" ? { ...item, size } : item)));

/** "3 apps and 1 widget". */
export function pageWords(page: HomePage): string {
  const count = (kind: HomeItem["kind"]) => page.filter((item) => item.kind === kind).length;
  return (["app", "widget"] as const)
    .filter((kind) => count(kind))
    .map((kind) => `${count(kind)} ${kind}${count(kind) > 1 ? "s" : ""}`)
    .join(" and ");
}
