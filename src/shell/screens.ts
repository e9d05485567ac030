import type { NativeStackNavigationOptions } from "expo-router";
import { sheet } from "./sheet";

type Screens = Record<string, NativeStackNavigationOptions>;

const screen = (title: string): NativeStackNavigationOptions => ({ title });

/** A form or a choice that comes up over the screen that asked for it. */
const modal = (title: string): NativeStackNavigationOptions => ({
  title,
  presentation: "modal",
  animation: "slide_from_bottom",
});

const fullScreen: NativeStackNavigationOptions = { presentation: "fullScreenModal", animation: "slide_from_bottom" };

const headerless: NativeStackNavigationOptions = { headerShown: false };

/** The only screens while nobody is signed in. */
export const SIGNED_OUT_SCREENS: Screens = { "sign-in": headerless };

/** A browser sign-in comes back here, signed in or not. */
export const OPEN_SCREENS: Screens = { oauth: headerless };

/**
 * Every other screen beside the tabs, held back while nobody is signed in. Many put the name of what they show
 * in their header once they know it; the title here stands until then. The headings are the folders that they live in.
 */
export const SIGNED_IN_SCREENS: Screens = {
  // A screen reader names it on the way back.
  "(tabs)": { ...headerless, title: "Home" },
  "+not-found": headerless,

  // job-page/
  "jobs/[id]": screen("Job"),
  "jobs/history": screen("What changed"),
  "jobs/comms": screen("Comment"),
  "jobs/suggestions": { title: "Suggestions", ...sheet },
  "job-list": screen("Jobs"),
  "job-date": modal("Date"),
  "duplicate-job": modal("Copy this job"),
  "line-install": modal("Install day"),

  // lines-and-steps/
  "jobs/line": modal("Line"),
  "jobs/change-lines": modal("Tell Zovri what to change"),
  "jobs/copy-lines": modal("Copy lines from a job"),
  "items-view": screen("How items show"),

  // catalogue/
  "jobs/product": modal("Add from product"),
  "jobs/line-product": modal("Product"),
  "jobs/lines-product": screen("Product for lines"),
  "jobs/make-product": modal("Make a product"),
  "jobs/save-to-product": modal("Save to product"),
  "jobs/fill-in": modal("Fill in these lines"),
  "products/index": screen("Products"),
  "products/[id]": screen("Product"),
  "processes/index": screen("Processes"),
  "processes/[id]": screen("Process"),
  "materials/index": screen("Materials"),
  "materials/[id]": screen("Material"),
  "materials/item": modal("Supplier item"),
  templates: screen("Job templates"),
  "template-start": screen("New job"),
  "ai-prices": screen("AI prices"),

  // contacts-mail/
  "contacts/index": screen("Contacts"),
  "contacts/[id]": screen("Contact"),
  "contacts/new": modal("Add"),
  "contacts/link": modal("Choose"),
  "groups/index": screen("Groups"),
  "groups/[id]": screen("Group"),
  "groups/add": modal("Add to the group"),
  mail: screen("Inbox"),
  "inbox/[id]": screen(""),
  "email-file": screen("Email"),
  "team-email": screen("Team email address"),

  // conversations/
  assistant: screen("Your assistant"),
  "chats/index": screen("Chats"),
  "chats/[id]": screen("Chat"),
  "chats/people": modal("People"),
  "chats/rename": modal("Rename chat"),
  "team-chat": screen("Team Chat"),
  "chat/room": screen("Team chat"),
  notifications: screen("Notifications"),
  "my-notifications": screen("Your notifications"),
  "role-hears": screen("What each role hears"),
  call: screen("Call from Zovri"),
  phone: { ...fullScreen, ...headerless },
  "call-zovri": { ...fullScreen, ...headerless, gestureEnabled: false },
  "talk-settings": screen("Talking to Zovri"),
  "scripts/index": screen("Scripts"),
  "scripts/[id]": screen("Script"),
  "scripts/run": screen("Script"),
  "scripts/draft": modal("What Zovri wrote"),

  // work-intake/
  "jobs/new": modal("New job"),
  "requests/index": screen("Incoming Requests"),
  "requests/[id]": screen("Request"),
  feed: screen("Feed"),
  activity: screen("Activity"),
  approvals: screen("Approvals"),

  // money-paperwork/
  "purchases/index": screen("Purchase Orders"),
  "purchases/[id]": screen("Purchase order"),
  "purchases/new": modal("New order"),
  "purchases/wanted": modal("Wanted by"),
  "quotes-settings": screen("Quotes & invoices"),
  "paper-layout": screen("Layout"),
  "xero-settings": screen("Xero"),
  plan: screen("Plan & usage"),
  analytics: screen("Analytics"),

  // artwork-files/
  file: { title: "", ...fullScreen },
  gallery: screen("Gallery"),

  // production-floor/
  "print-queue": screen("Print queue"),
  progress: screen("Where jobs are up to"),
  "equipment/index": screen("Equipment"),
  "equipment/[id]": screen("Machine"),
  "scan-job": modal("Scan a job"),

  // schedule-sites/
  calendar: screen("Calendar"),
  "calendar-event": modal("Event"),
  todos: screen("To-dos"),
  todo: modal("To-do"),
  installs: screen("Installs"),
  "install-day": modal("Install day"),
  "venues/index": screen("Venues"),
  "venues/[id]": screen("Venue"),
  "venues/zone": screen("Zone"),
  "venues/pick": modal("Venue"),
  "venues/site-edit": modal("Getting in"),
  space: screen("In 3D"),
  "scans/new": screen("What are you scanning?"),
  "scans/[id]": screen("Scan"),
  "scans/quick": screen("Quick Scan"),
  "scans/scan": { ...headerless, gestureEnabled: false },
  location: screen("Share my location"),
  crew: screen("Staff"),
  "inductions/index": screen("My certificates"),
  "inductions/edit": modal("Certificate"),
  "vans/index": screen("Vehicles"),
  "vans/edit": modal("Vehicle"),

  // home-menus/
  search: screen("Search"),
  "bottom-bar": screen("Bottom bar"),
  "home-add": modal("Add to Home"),
  "home-background": modal("Home screen"),
  "menu-pages": screen("Sidebar and menu"),
  "getting-started": screen("Getting started"),
  "guides/index": screen("Guides"),
  "guides/[slug]": screen("Guide"),
  "whats-new": screen("What's new"),

  // screen-kit/
  edit: modal("Edit"),
  date: modal("Date"),
};
