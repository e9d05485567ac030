import type { Href } from "expo-router";
import type { IconName } from "@/platform/icon-name";
import type { HomeAccess } from "@/records/role-pages";

export interface MenuScreen {
  title: string;
  icon: IconName;
  /** What the menu says of it. */
  subtitle?: string;
  /** The icon's in the menu. */
  colour?: string;
  app: Href & string;
  /** The same page on the business's website. */
  web?: string;
  /** The role needs one of these menu pages; without any, every role has the screen. */
  pages?: readonly string[];
  /** What else it takes to have it. */
  show?: (access: HomeAccess) => boolean;
  /** The page is another screen's, and holding this one's entry doesn't offer to change who has it. */
  sharesPage?: true;
}

const manager = (access: HomeAccess) => access.manager;
const runJobs = (access: HomeAccess) => access.runJobs;

/**
 * Every screen that the bottom bar, Home or the menu leads to: what it is called, where it is and who has it. Those
 * three list them by their keys, in orders of their own.
 */
export const MENU_SCREENS = {
  jobs: { title: "Jobs", icon: "folder-open-outline", app: "/job-list", web: "/app/jobs", pages: ["jobs"] },
  search: { title: "Search", icon: "search-outline", app: "/search", web: "/app/search" },
  assistant: { title: "Assistant", icon: "sparkles-outline", app: "/assistant", web: "/app/assistant" },
  inbox: { title: "Inbox", icon: "mail-outline", app: "/mail", web: "/app/inbox", pages: ["inbox", "shared-inbox"] },
  chat: { title: "Team Chat", icon: "chatbubbles-outline", app: "/team-chat", web: "/app/chat", pages: ["chat"] },
  calendar: {
    title: "Calendar",
    icon: "calendar-outline",
    app: "/calendar",
    web: "/app/calendar",
    pages: ["calendar"],
  },
  "print-queue": {
    title: "Print queue",
    icon: "print-outline",
    app: "/print-queue",
    web: "/app/print-queue",
    pages: ["print-queue"],
  },

  notifications: {
    title: "Notifications",
    icon: "notifications-outline",
    app: "/notifications",
    web: "/app/notifications",
    pages: ["notifications"],
  },
  todos: { title: "To-dos", icon: "checkbox-outline", app: "/todos", web: "/app/todos", pages: ["todos"] },
  chats: { title: "Chats", icon: "chatbubble-ellipses-outline", app: "/chats", web: "/app/chats" },
  activity: { title: "Activity", icon: "pulse-outline", app: "/activity", web: "/app/activity", pages: ["activity"] },
  requests: {
    title: "Incoming Requests",
    icon: "file-tray-full-outline",
    app: "/requests",
    web: "/app/queue",
    pages: ["requests"],
  },
  installs: { title: "Installs", icon: "car-outline", app: "/installs", pages: ["jobs"], sharesPage: true },
  progress: {
    title: "Progress",
    icon: "analytics-outline",
    app: "/progress",
    web: "/app/progress",
    pages: ["progress"],
    show: (access) => access.lead && access.runJobs,
  },
  approvals: {
    title: "Approvals",
    icon: "checkmark-done-outline",
    app: "/approvals",
    web: "/app/approvals",
    show: (access) => access.allMail,
  },
  equipment: {
    title: "Equipment",
    icon: "hardware-chip-outline",
    app: "/equipment",
    web: "/app/equipment",
    pages: ["equipment"],
  },
  staff: {
    title: "Staff",
    icon: "navigate-circle-outline",
    app: "/crew",
    web: "/app/staff",
    pages: ["staff"],
    show: manager,
  },
  gallery: { title: "Gallery", icon: "images-outline", app: "/gallery", web: "/app/gallery", pages: ["gallery"] },
  analytics: {
    title: "Analytics",
    icon: "bar-chart-outline",
    app: "/analytics",
    web: "/app/analytics",
    pages: ["analytics"],
    show: manager,
  },
  "scan-job": { title: "Scan a job", icon: "barcode-outline", app: "/scan-job", pages: ["jobs"] },
  "new-job": { title: "New job", icon: "add-outline", app: "/jobs/new", show: runJobs },

  materials: {
    title: "Materials",
    icon: "layers-outline",
    app: "/materials",
    web: "/app/materials",
    pages: ["materials"],
  },
  products: { title: "Products", icon: "cube-outline", app: "/products", web: "/app/products", pages: ["products"] },
  processes: {
    title: "Processes",
    icon: "git-network-outline",
    app: "/processes",
    web: "/app/processes",
    pages: ["processes"],
  },
  templates: {
    title: "Job templates",
    icon: "copy-outline",
    app: "/templates",
    web: "/app/templates",
    pages: ["templates"],
    show: runJobs,
  },

  people: {
    title: "People",
    icon: "people-outline",
    app: "/contacts?kind=person",
    web: "/app/people",
    pages: ["people"],
  },
  companies: {
    title: "Companies",
    icon: "business-outline",
    app: "/contacts?kind=company",
    web: "/app/companies",
    pages: ["companies"],
  },
  groups: {
    title: "Groups",
    icon: "albums-outline",
    app: "/groups",
    web: "/app/groups",
    pages: ["companies"],
    sharesPage: true,
  },
  venues: { title: "Venues", icon: "location-outline", app: "/venues", web: "/app/venues", pages: ["venues"] },
  "quick-scan": { title: "Quick Scan", icon: "scan-outline", app: "/scans/quick", show: (access) => access.scan },
  vans: { title: "Vehicles", icon: "bus-outline", app: "/vans", web: "/app/vehicles", pages: ["vans"] },
  purchases: {
    title: "Purchase Orders",
    icon: "cart-outline",
    app: "/purchases",
    web: "/app/purchases",
    pages: ["purchases"],
    show: (access) => access.prices,
  },

  "getting-started": {
    title: "Getting started",
    icon: "compass-outline",
    subtitle: "The first things to do in Zovri, made for your work",
    app: "/getting-started",
    web: "/app/home?gettingStarted=open",
  },
  guides: {
    title: "Guides",
    icon: "school-outline",
    subtitle: "How to do things in Zovri, step by step, with short films",
    app: "/guides",
    web: "/app/guides",
  },
  "whats-new": {
    title: "What's new",
    icon: "sparkles-outline",
    subtitle: "What changed in Zovri for you, a week at a time",
    app: "/whats-new",
    web: "/app/changelog",
  },

  certificates: {
    title: "My certificates",
    icon: "shield-checkmark-outline",
    subtitle: "Inductions, white card, licences, and when they run out",
    app: "/inductions",
    web: "/app/settings",
  },
  "team-email": {
    title: "Team email address",
    icon: "at-outline",
    subtitle: "One address on Zovri for the whole team, on or off",
    app: "/team-email",
    web: "/app/org-settings/email",
    show: manager,
  },
  "quotes-settings": {
    title: "Quotes & invoices",
    icon: "document-text-outline",
    subtitle: "The next job number, and how your quotes and invoices look",
    app: "/quotes-settings",
    web: "/app/org-settings/paperwork",
    show: manager,
  },
  scripts: {
    title: "Scripts",
    icon: "flash-outline",
    subtitle: "Small jobs Zovri does by itself, like making print files",
    app: "/scripts",
    web: "/app/org-settings/scripts",
    show: manager,
  },
  plan: {
    title: "Plan & usage",
    icon: "card-outline",
    subtitle: "Your plan, jobs on the go, and the AI help used this month",
    app: "/plan",
    web: "/app/org-settings/billing",
    show: manager,
  },
  "menu-pages": {
    title: "Sidebar and menu",
    icon: "apps-outline",
    subtitle: "Switch off pages the business doesn't use, and pick which roles have the rest",
    app: "/menu-pages",
    web: "/app/org-settings#sidebar",
    show: manager,
  },
  "role-hears": {
    title: "What each role hears",
    icon: "people-outline",
    subtitle: "Everything, or only their installs, and the briefing email",
    app: "/role-hears",
    web: "/app/org-settings/roles?show=hears",
    show: manager,
  },
  "items-view": {
    title: "How items show",
    icon: "git-commit-outline",
    subtitle: "A job's lines as a parcel tracker, a workshop whiteboard, or as before",
    app: "/items-view",
    web: "/app/org-settings#appearance",
    show: manager,
  },
  xero: {
    title: "Xero",
    icon: "swap-horizontal-outline",
    subtitle: "Invoices go into Xero as you issue them, and payments come back",
    app: "/xero-settings",
    web: "/app/org-settings/xero",
    show: (access) => access.manager || access.prices,
  },
  phone: {
    title: "Call Zovri",
    icon: "call",
    subtitle: "Talk to Zovri like a phone call, with your recent calls",
    colour: "#30B651",
    app: "/phone",
  },
  "talk-settings": {
    title: "Talking to Zovri",
    icon: "call-outline",
    subtitle: "How hard Zovri thinks on a call, and this month's minutes",
    app: "/talk-settings",
    web: "/app/settings/your-assistant",
  },
  "my-notifications": {
    title: "Your notifications",
    icon: "notifications-outline",
    subtitle: "What buzzes your phone, quiet hours, and the briefing email",
    app: "/my-notifications",
    web: "/app/settings/notifications",
  },
  "home-screen": {
    title: "Home screen",
    icon: "color-palette-outline",
    subtitle:
      "Its background or your own photo, 3 or 4 apps across, and putting it back how it was. Tap Edit on Home to move things about.",
    app: "/home-background",
    web: "/app/more/home-screen",
  },
  "bottom-bar": { title: "Bottom bar", icon: "apps-outline", app: "/bottom-bar", web: "/app/more/bottom-bar" },
  location: { title: "Share my location", icon: "navigate-circle-outline", app: "/location" },
} satisfies Record<string, MenuScreen>;

export type MenuKey = keyof typeof MENU_SCREENS;

/** Whether somebody has a screen in their menu. */
export const mayOpen = ({ pages, show }: Pick<MenuScreen, "pages" | "show">, access: HomeAccess): boolean =>
  (pages?.some(access.page) ?? true) && (show?.(access) ?? true);
