import type { HomeAccess } from "@/records/role-pages";
import { HOME_APPS } from "./home-apps";
import { appItem, type HomeItem, type HomePages, type WidgetSize } from "./home-items";

/** What Home starts with, by what the user does: page by page, a word for an app and a pair for a widget. */
type Starting = (string | readonly [widget: string, size: WidgetSize])[][];

const ASSISTANT = ["assistant", "bar"] as const;
const words = (keys: string) => keys.split(" ");

const MANAGEMENT: Starting = [
  [
    ASSISTANT,
    ...words("new-job inbox requests jobs approvals calendar chat todos progress installs notifications phone"),
  ],
  [
    ["business", "wide"],
    ["upcoming", "list"],
  ],
  [
    ["replies", "list"],
    ["todos", "list"],
  ],
  words("print-queue search chats analytics people companies venues purchases gallery staff templates guides"),
];

const POSITIONS: Record<string, Starting | undefined> = {
  management: MANAGEMENT,
  production: [
    [
      ASSISTANT,
      ...words("jobs scan-job progress print-queue calendar chat inbox requests todos installs gallery notifications"),
    ],
    [
      ["floor", "wide"],
      ["artwork", "list"],
    ],
    [
      ["todos", "list"],
      ["replies", "list"],
    ],
    words("new-job search chats equipment materials products processes templates venues people companies guides"),
  ],
  printer: [
    [
      ASSISTANT,
      ...words("print-queue scan-job jobs calendar chat todos materials equipment processes inbox notifications phone"),
    ],
    [
      ["print", "list"],
      ["todos", "list"],
    ],
    words("search chats products installs progress gallery guides certificates"),
  ],
  install: [
    [
      ASSISTANT,
      ...words("installs phone jobs calendar chat scan-job venues quick-scan vans todos location certificates"),
    ],
    [
      ["today", "wide"],
      ["installs", "list"],
    ],
    words("inbox notifications search chats people companies guides"),
  ],
};

/** The pages of a position; one that isn't known starts like management. */
export const startingPages = (position = ""): HomePages =>
  (POSITIONS[position] ?? MANAGEMENT).map((page, p) =>
    page.map((entry, index): HomeItem => {
      if (typeof entry === "string") return appItem(entry);
      const [widget, size] = entry;
      return { id: `widget:${widget}:start${p}-${index}`, kind: "widget", widget, size };
    }),
  );

/** Without the empty pages; one of them where nothing else is left. */
export function tidyPages(pages: HomePages): HomePages {
  const full = pages.filter((page) => page.length);
  return full.length ? full : [[]];
}

/** Apps that the role has got since Home was last changed go behind everything else. */
export function withNewApps(pages: HomePages, known: readonly string[], access: HomeAccess): HomePages {
  const there = new Set(pages.flat().map(({ id }) => id));
  const added = HOME_APPS.filter((app) => app.has(access) && !known.includes(app.key))
    .map(({ key }) => appItem(key))
    .filter(({ id }) => !there.has(id));
  return added.length ? [...pages.slice(0, -1), [...(pages.at(-1) ?? []), ...added]] : pages;
}
