import type { HomeAccess } from "@/records/role-pages";
import { HOME_APPS } from "./home-apps";
import type { HomeItem, HomePage, HomePages } from "./home-items";
import { SIZE_NAMES } from "./home-items";
import { mayHave } from "./home-widgets";
import { startingPages, tidyPages, withNewApps } from "./starting-pages";
import { DEFAULT_WALLPAPER, FIRST_DIM, type Wallpaper } from "./wallpapers";

export type Columns = 3 | 4;

/** How the user has arranged Home, as the phone keeps it. What is missing is as it was at first. */
export interface KeptHome {
  pages?: HomePages;
  /** Keys of the apps that Home has offered: those that the user has taken off don't come back. */
  known?: readonly string[];
  wallpaper?: Wallpaper;
  columns?: Columns;
}

type Unsure<T> = { [K in keyof T]?: unknown };

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);
const isText = (value: unknown): value is string => typeof value === "string";

function isItem(value: unknown): value is HomeItem {
  if (!isRecord(value) || !isText(value.id)) return false;
  if (value.kind === "app") return isText(value.app);
  return value.kind === "widget" && isText(value.widget) && isText(value.size) && Object.hasOwn(SIZE_NAMES, value.size);
}

function readPages(value: unknown): HomePages | undefined {
  if (!Array.isArray(value)) return undefined;
  const seen = new Set<string>();
  const isNew = ({ id }: HomeItem) => !seen.has(id) && !!seen.add(id);
  const pages = value.filter(Array.isArray).map((page): HomePage => page.filter(isItem).filter(isNew));
  return pages.length ? pages : undefined;
}

function readWallpaper(value: unknown): Wallpaper | undefined {
  if (!isRecord(value)) return undefined;
  const { kind, key, uri, dim, soft } = value;
  if (kind === "preset" && isText(key)) return { kind, key };
  if (kind !== "photo" || !isText(uri)) return undefined;
  return { kind, uri, dim: typeof dim === "number" ? dim : FIRST_DIM, ...(soft === true && { soft }) };
}

/** What is sound of a kept record; the rest is left out. */
export function readKeptHome(value: unknown): KeptHome {
  if (!isRecord(value)) return {};
  const { pages, known, wallpaper, columns }: Unsure<KeptHome> = value;
  const read: KeptHome = {
    pages: readPages(pages),
    known: Array.isArray(known) ? known.filter(isText) : undefined,
    wallpaper: readWallpaper(wallpaper),
    columns: columns === 3 || columns === 4 ? columns : undefined,
  };
  return Object.fromEntries(Object.entries(read).filter(([, member]) => member !== undefined));
}

/** All pages, with what the role may not have of the user's own ones. */
export function homePages(
  { pages, known = [] }: KeptHome,
  position: string | undefined,
  access: HomeAccess,
): HomePages {
  // Until the role is known, nobody can tell which apps are new to it.
  if (pages) return access.loaded ? withNewApps(pages, known, access) : pages;
  return tidyPages(startingPages(position).map((page) => page.filter((item) => mayHave(item, access))));
}

/** The record with other pages. From now on only apps that the role gets later come onto Home by themselves. */
export function keepPages(kept: KeptHome, pages: HomePages, access: HomeAccess): KeptHome {
  const offered = HOME_APPS.filter((app) => app.has(access)).map(({ key }) => key);
  const shown = pages.flat().flatMap((item) => (item.kind === "app" ? item.app : []));
  return { ...kept, pages, known: [...new Set([...(kept.known ?? []), ...offered, ...shown])] };
}

export const wallpaperOf = ({ wallpaper = DEFAULT_WALLPAPER }: KeptHome): Wallpaper => wallpaper;
