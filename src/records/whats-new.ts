/** What has changed in the app, a week at a time. */
export interface WhatsNewList {
  /** The key of whom the changes are for. */
  showing: string;
  choices: { key: string; label: string; hint?: string }[];
  areas: { name: string; count: number }[];
  kinds: { key: string; label: string }[];
  weeks: WhatsNewWeek[];
  /** There are older ones. */
  more: boolean;
}

export interface WhatsNewWeek {
  week: string;
  label: string;
  big: WhatsNewItem[];
  small: WhatsNewItem[];
  fixed: WhatsNewItem[];
}

export interface WhatsNewItem {
  id: string;
  kind: "new" | "better" | "fixed";
  kindLabel: string;
  forLabels?: string[];
  title: string;
  body: string;
  icon?: string;
  picture?: { src: string; alt: string; width?: number; height?: number };
  /** What has changed, as a link of the website. */
  href?: string;
  guideLink?: { href: string };
}
