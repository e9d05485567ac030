import type { IconName } from "@/platform/icon-name";
import type { FeedCounts } from "@/records/access";
import { MENU_SCREENS, type MenuScreen } from "./menu-screens";

/** The screens that can sit on the bottom bar, each with its tab's folder in the route table. */
const TABS = [
  ["jobs", "jobs"],
  ["search", "find"],
  ["assistant", "ask"],
  ["inbox", "inbox"],
  ["chat", "chat"],
  ["calendar", "schedule"],
  ["print-queue", "printing"],
] as const;

export type BarKey = (typeof TABS)[number][0];

export interface BarScreen extends Pick<MenuScreen, "title" | "icon" | "web" | "pages"> {
  key: BarKey;
  tab: string;
  /** Where the same screen opens while it isn't on the bar. */
  screen: MenuScreen["app"];
}

export const BAR_SCREENS: readonly BarScreen[] = TABS.map(([key, tab]) => {
  const { app: screen, ...facts }: MenuScreen = MENU_SCREENS[key];
  return { key, tab, screen, ...facts };
});

/** What always stands at the two ends of the bar. */
export const BAR_ENDS = {
  home: { title: "Home", icon: "grid-outline" },
  more: { title: "More", icon: "menu-outline" },
} satisfies Record<string, { title: string; icon: IconName }>;

export const DEFAULT_BAR: readonly BarKey[] = ["jobs", "search", "assistant"];
export const MOST_ON_BAR = 3;

/** The addresses of the tabs themselves. */
export const TAB_PATHS: readonly string[] = ["/", "/more", ...BAR_SCREENS.map(({ tab }) => `/${tab}`)];

/** The words of the screen where the bar is put together. */
export const BAR_WORDS = {
  intro: `Home and More are always there. Pick up to ${MOST_ON_BAR} to go between them. Anything not on the bar is under More.`,
  onBar: "On the bar",
  underMore: "Under More",
  empty: "Only Home and More",
  emptyNote: "Add something from below.",
  full: `The bar has ${MOST_ON_BAR}. Take one off to put this on.`,
  reset: "Put it back how it was",
};

export const isBarKey = (value: unknown): value is BarKey => BAR_SCREENS.some(({ key }) => key === value);

/** A kept choice made sound, or null when it is no list at all. */
export const tidyBar = (value: unknown): BarKey[] | null =>
  Array.isArray(value) ? [...new Set(value.filter(isBarKey))].slice(0, MOST_ON_BAR) : null;

/** The screens that the role may have, and which of them are on the bar and off it. */
export function barFor(
  picked: readonly BarKey[],
  allows: (page: string) => boolean,
  screens: readonly BarScreen[] = BAR_SCREENS,
) {
  const inRole = screens.filter(({ pages }) => !pages || pages.some(allows));
  const onBar = picked.flatMap((key) => inRole.filter((screen) => screen.key === key));
  const offBar = inRole.filter((screen) => !onBar.includes(screen));
  return { inRole, onBar, offBar };
}

/** What waits behind a bar screen; most have nothing to count. */
export function barCount(key: BarKey, counts: FeedCounts | undefined): number | undefined {
  if (key === "inbox") return counts?.needsTriage;
  if (key === "chat") return counts?.chatUnread ?? counts?.generalUnread;
  return undefined;
}

/** What waits behind More, the screens that are off the bar included. */
export function moreCount(counts: FeedCounts | undefined, offBar: readonly BarScreen[]): number {
  const waiting = [counts?.unreadNotifications, counts?.possibleJobs, counts?.pendingApprovals];
  const offBarCounts = offBar.map(({ key }) => barCount(key, counts));
  return [...waiting, ...offBarCounts].reduce<number>((sum, count) => sum + (count ?? 0), 0);
}

export function badgeText(count: number | undefined): string | undefined {
  if (!count) return undefined;
  return count > 99 ? "99+" : String(count);
}

export const putOn = (keys: readonly BarKey[], key: BarKey): readonly BarKey[] =>
  keys.includes(key) || keys.length >= MOST_ON_BAR ? keys : [...keys, key];

export const takeOff = (keys: readonly BarKey[], key: BarKey): readonly BarKey[] => keys.filter((kept) => kept !== key);

export function moveLeft(keys: readonly BarKey[], index: number): readonly BarKey[] {
  const moved = keys[index];
  const neighbour = keys[index - 1];
  if (!moved || !neighbour) return keys;
  return [...keys.slice(0, index - 1), moved, neighbour, ...keys.slice(index + 1)];
}

/** Whether the bar is as it was at first, as far as the role has those screens. */
export function asStarted(keys: readonly BarKey[], inRole: readonly BarScreen[]): boolean {
  const first = DEFAULT_BAR.filter((key) => inRole.some((screen) => screen.key === key));
  return keys.join() === first.join();
}
