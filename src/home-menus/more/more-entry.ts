import type { Href } from "expo-router";
import { BAR_SCREENS, type BarKey } from "@/app-frame/bar-screens";
import type { IconName } from "@/platform/icon-name";
import type { HomeAccess } from "@/records/role-pages";

/** A line of the menu behind More. */
export interface MoreEntry {
  key: string;
  icon: IconName;
  title: string;
  subtitle?: string;
  opens: Href;
  /** The menu page whose roles have it; without one, every role does. */
  page?: string;
  /** What a long press changes, where that isn't the entry's own page; null for nothing. */
  menu?: string | null;
  show?: (access: HomeAccess) => boolean;
  colour?: string;
}

export const isManager = ({ manager }: HomeAccess) => manager;

export const mayOpen = ({ page, show }: MoreEntry, access: HomeAccess): boolean =>
  (!page || access.page(page)) && (show?.(access) ?? true);

/** The page whose roles a long press changes. */
export const menuPageOf = ({ page, menu }: MoreEntry): string | undefined =>
  menu === null ? undefined : (menu ?? page);

/** A screen that isn't on the bar stands in the menu. */
export function barEntry(key: BarKey): MoreEntry[] {
  return BAR_SCREENS.filter((screen) => screen.key === key).map(({ icon, title, screen, pages }) => ({
    key,
    icon,
    title,
    opens: screen,
    menu: pages?.[0] ?? null,
  }));
}
