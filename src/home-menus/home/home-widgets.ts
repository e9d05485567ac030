import type { IconName } from "@/platform/icon-name";
import type { HomeAccess } from "@/records/role-pages";
import { appFor } from "./home-apps";
import type { HomeItem, WidgetSize } from "./home-items";

interface HomeWidget {
  key: string;
  title: string;
  /** What it shows, for whoever chooses. */
  about: string;
  icon: IconName;
  colour: string;
  /** The first is offered first; on Home each change takes the next one. */
  sizes: readonly WidgetSize[];
  has: (access: HomeAccess) => boolean;
}

/** The cards that can stand on Home, in the order offered. */
export const HOME_WIDGETS: readonly HomeWidget[] = [
  {
    key: "assistant",
    title: "Ask your assistant",
    about: "Ask anything, or tell it what to do",
    icon: "sparkles",
    colour: "#9333EA",
    sizes: ["bar"],
    has: () => true,
  },
  {
    key: "todos",
    title: "My to-dos",
    about: "What's on you, overdue and today first, ticked from Home",
    icon: "checkbox",
    colour: "#059669",
    sizes: ["list", "small"],
    has: ({ page }) => page("todos"),
  },
  {
    key: "today",
    title: "Today",
    about: "The date, and what's on today",
    icon: "calendar",
    colour: "#059669",
    sizes: ["small", "wide"],
    has: ({ page }) => page("calendar"),
  },
  {
    key: "business",
    title: "Jobs at a glance",
    about: "To quote, quote sent, in progress and to invoice",
    icon: "folder-open",
    colour: "#7C3AED",
    sizes: ["wide", "small"],
    has: ({ runJobs }) => runJobs,
  },
  {
    key: "replies",
    title: "Needs a reply",
    about: "Emails waiting on you",
    icon: "mail",
    colour: "#0284C7",
    sizes: ["list"],
    has: ({ page }) => page("inbox"),
  },
  {
    key: "requests",
    title: "Incoming Requests",
    about: "New requests, and the ones needed soon",
    icon: "file-tray-full",
    colour: "#EA580C",
    sizes: ["small"],
    has: ({ page }) => page("requests"),
  },
  {
    key: "upcoming",
    title: "Coming up",
    about: "Jobs due in the next week, day by day",
    icon: "time",
    colour: "#7C3AED",
    sizes: ["list"],
    has: ({ runJobs }) => runJobs,
  },
  {
    key: "floor",
    title: "The floor",
    about: "In progress, due this week, artwork and sign-off",
    icon: "construct",
    colour: "#D97706",
    sizes: ["wide", "small"],
    has: ({ page }) => page("jobs"),
  },
  {
    key: "artwork",
    title: "Artwork to do",
    about: "Lines that need artwork, and ones waiting on the customer",
    icon: "color-palette",
    colour: "#DB2777",
    sizes: ["list"],
    has: ({ page }) => page("jobs"),
  },
  {
    key: "print",
    title: "Print queue",
    about: "What's ready to print, and what's on the printer",
    icon: "print",
    colour: "#4F46E5",
    sizes: ["small", "list"],
    has: ({ page }) => page("print-queue"),
  },
  {
    key: "installs",
    title: "Installs",
    about: "Where the van goes today and this week, with directions",
    icon: "car",
    colour: "#2563EB",
    sizes: ["small", "list"],
    has: ({ page }) => page("jobs"),
  },
];

export const widgetFor = (key: string) => HOME_WIDGETS.find((widget) => widget.key === key);

export const titleOf = (item: HomeItem): string =>
  (item.kind === "app" ? appFor(item.app)?.title : widgetFor(item.widget)?.title) ?? "";

/** Whether an item may show. Those that may not stay in the kept pages, for when the role changes. */
export function mayHave(item: HomeItem, access: HomeAccess): boolean {
  if (item.kind === "app") return appFor(item.app)?.has(access) ?? false;
  const widget = widgetFor(item.widget);
  return !!widget?.sizes.includes(item.size) && widget.has(access);
}
