import type { Href } from "expo-router";
import { BAR_SCREENS, type BarKey, barCount } from "@/app-frame/bar-screens";
import type { FeedCounts } from "@/records/access";
import type { IconName } from "@/screen-kit/icon";
import type { HomeAccess } from "../home/home-apps";

interface MenuCount {
  count?: number;
  urgent?: boolean;
}

export interface MoreEntry {
  key: string;
  icon: IconName;
  title: string;
  /** With one, the entry has no badge. */
  subtitle?: string;
  opens: Href;
  /** The menu page whose roles have it; without one, every role does. */
  page?: string;
  /** What a long press changes, where that isn't the entry's own page; null for nothing. */
  menu?: string | null;
  show?: (access: HomeAccess) => boolean;
  count?: (counts: FeedCounts) => MenuCount;
  colour?: string;
}

interface MoreSection {
  key: string;
  title?: string;
  entries: MoreEntry[];
}

const contacts = (kind: "person" | "company"): Href => ({ pathname: "/contacts", params: { kind } });
const isManager = ({ manager }: HomeAccess) => manager;

export const MORE_SECTIONS: readonly MoreSection[] = [
  {
    key: "work",
    entries: [
      {
        key: "notifications",
        icon: "notifications-outline",
        title: "Notifications",
        opens: "/notifications",
        page: "notifications",
        count: ({ unreadNotifications }) => ({ count: unreadNotifications }),
      },
      {
        key: "todos",
        icon: "checkbox-outline",
        title: "To-dos",
        opens: "/todos",
        page: "todos",
        count: ({ todosDue }) => ({ count: todosDue }),
      },
      {
        key: "chats",
        icon: "chatbubble-ellipses-outline",
        title: "Chats",
        opens: "/chats",
        menu: null,
        count: ({ chatsUnread }) => ({ count: chatsUnread }),
      },
      { key: "activity", icon: "pulse-outline", title: "Activity", opens: "/activity", page: "activity" },
      {
        key: "requests",
        icon: "file-tray-full-outline",
        title: "Incoming Requests",
        opens: "/requests",
        page: "requests",
        count: ({ urgentRequests, possibleJobs }) =>
          urgentRequests ? { count: urgentRequests, urgent: true } : { count: possibleJobs },
      },
      { key: "installs", icon: "car-outline", title: "Installs", opens: "/installs", page: "jobs", menu: null },
      {
        key: "progress",
        icon: "analytics-outline",
        title: "Progress",
        opens: "/progress",
        page: "progress",
        show: ({ lead, runJobs }) => lead && runJobs,
      },
      {
        key: "approvals",
        icon: "checkmark-done-outline",
        title: "Approvals",
        opens: "/approvals",
        menu: null,
        show: ({ allMail }) => allMail,
        count: ({ pendingApprovals }) => ({ count: pendingApprovals }),
      },
      { key: "equipment", icon: "hardware-chip-outline", title: "Equipment", opens: "/equipment", page: "equipment" },
      {
        key: "staff",
        icon: "navigate-circle-outline",
        title: "Staff",
        opens: "/crew",
        page: "staff",
        show: isManager,
      },
      { key: "gallery", icon: "images-outline", title: "Gallery", opens: "/gallery", page: "gallery" },
      {
        key: "analytics",
        icon: "bar-chart-outline",
        title: "Analytics",
        opens: "/analytics",
        page: "analytics",
        show: isManager,
      },
    ],
  },
  {
    key: "catalogue",
    title: "Catalogue",
    entries: [
      { key: "materials", icon: "layers-outline", title: "Materials", opens: "/materials", page: "materials" },
      { key: "products", icon: "cube-outline", title: "Products", opens: "/products", page: "products" },
      { key: "processes", icon: "git-network-outline", title: "Processes", opens: "/processes", page: "processes" },
      {
        key: "templates",
        icon: "copy-outline",
        title: "Job templates",
        opens: "/templates",
        page: "templates",
        show: ({ runJobs }) => runJobs,
      },
    ],
  },
  {
    key: "contacts",
    title: "Contacts",
    entries: [
      { key: "people", icon: "people-outline", title: "People", opens: contacts("person"), page: "people" },
      { key: "companies", icon: "business-outline", title: "Companies", opens: contacts("company"), page: "companies" },
      { key: "groups", icon: "albums-outline", title: "Groups", opens: "/groups", page: "companies", menu: null },
      { key: "venues", icon: "location-outline", title: "Venues", opens: "/venues", page: "venues" },
      { key: "vehicles", icon: "bus-outline", title: "Vehicles", opens: "/vans", page: "vans" },
      {
        key: "purchases",
        icon: "cart-outline",
        title: "Purchase Orders",
        opens: "/purchases",
        page: "purchases",
        show: ({ prices }) => prices,
      },
    ],
  },
  {
    key: "help",
    title: "Help",
    entries: [
      {
        key: "getting-started",
        icon: "compass-outline",
        title: "Getting started",
        subtitle: "The first things to do in Zovri, made for your work",
        opens: "/getting-started",
      },
      {
        key: "guides",
        icon: "school-outline",
        title: "Guides",
        subtitle: "How to do things in Zovri, step by step, with short films",
        opens: "/guides",
      },
      {
        key: "whats-new",
        icon: "sparkles-outline",
        title: "What's new",
        subtitle: "What changed in Zovri for you, a week at a time",
        opens: "/whats-new",
      },
    ],
  },
];

/** Under the user's own name. */
export const YOU_ENTRIES: readonly MoreEntry[] = [
  {
    key: "certificates",
    icon: "shield-checkmark-outline",
    title: "My certificates",
    subtitle: "Inductions, white card, licences, and when they run out",
    opens: "/inductions",
  },
  {
    key: "team-email",
    icon: "at-outline",
    title: "Team email address",
    subtitle: "One address on Zovri for the whole team, on or off",
    opens: "/team-email",
    show: isManager,
  },
  {
    key: "quotes-settings",
    icon: "document-text-outline",
    title: "Quotes & invoices",
    subtitle: "The next job number, and how your quotes and invoices look",
    opens: "/quotes-settings",
    show: isManager,
  },
  {
    key: "scripts",
    icon: "flash-outline",
    title: "Scripts",
    subtitle: "Small jobs Zovri does by itself, like making print files",
    opens: "/scripts",
    show: isManager,
  },
  {
    key: "plan",
    icon: "card-outline",
    title: "Plan & usage",
    subtitle: "Your plan, jobs on the go, and the AI help used this month",
    opens: "/plan",
    show: isManager,
  },
  {
    key: "menu-pages",
    icon: "apps-outline",
    title: "Sidebar and menu",
    subtitle: "Switch off pages the business doesn't use, and pick which roles have the rest",
    opens: "/menu-pages",
    show: isManager,
  },
  {
    key: "role-hears",
    icon: "people-outline",
    title: "What each role hears",
    subtitle: "Everything, or only their installs, and the briefing email",
    opens: "/role-hears",
    show: isManager,
  },
  {
    key: "items-view",
    icon: "git-commit-outline",
    title: "How items show",
    subtitle: "A job's lines as a parcel tracker, a workshop whiteboard, or as before",
    opens: "/items-view",
    show: isManager,
  },
  {
    key: "xero",
    icon: "swap-horizontal-outline",
    title: "Xero",
    subtitle: "Invoices go into Xero as you issue them, and payments come back",
    opens: "/xero-settings",
    show: ({ manager, prices }) => manager || prices,
  },
  {
    key: "phone",
    icon: "call",
    title: "Call Zovri",
    subtitle: "Talk to Zovri like a phone call, with your recent calls",
    opens: "/phone",
    colour: "#30B651",
  },
  {
    key: "talk-settings",
    icon: "call-outline",
    title: "Talking to Zovri",
    subtitle: "How hard Zovri thinks on a call, and this month's minutes",
    opens: "/talk-settings",
  },
  {
    key: "my-notifications",
    icon: "notifications-outline",
    title: "Your notifications",
    subtitle: "What buzzes your phone, quiet hours, and the briefing email",
    opens: "/my-notifications",
  },
  {
    key: "home-screen",
    icon: "color-palette-outline",
    title: "Home screen",
    subtitle:
      "Its background or your own photo, 3 or 4 apps across, and putting it back how it was. Tap Edit on Home to move things about.",
    opens: "/home-background",
  },
  { key: "bottom-bar", icon: "apps-outline", title: "Bottom bar", opens: "/bottom-bar" },
  { key: "location", icon: "navigate-circle-outline", title: "Share my location", opens: "/location" },
];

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
    count: (counts) => ({ count: barCount(key, counts) }),
  }));
}
