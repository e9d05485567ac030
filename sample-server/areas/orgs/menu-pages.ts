/*
 * Decides which pages stand in each role's menu, and lets a manager see and change that. A role's
 * own choices and the list for everyone are kept apart in `menus`; each change writes the union of
 * the two into every role's `access.off`, which `mayOpen` reads. `PAGES` gives the pages in the
 * order they are sent, and `NEEDS` marks those that a role can't be given because it couldn't use
 * them. All three calls refuse anyone but a manager before they read or change anything.
 */
import type { MyRole } from "../../../src/records/access";
import type { MenuPage } from "../../../src/records/menu-pages";
import { type RoleAccess, roleAccess } from "../../../src/records/role-pages";
import type { orgsCalls } from "../../../src/server-calls/orgs";
import type { Answers } from "../../engine/answers";
import type { Writer } from "../../engine/store";
import { type Row, table } from "../../engine/table";
import { managersOnly, mayOpen } from "./roles";
import { staff } from "./staff";
import { roles } from "./tables";

type Page = Pick<MenuPage, "key" | "label" | "group" | "hint" | "always">;

const GROUPS = [
  { key: "work", label: "Work" },
  { key: "catalogue", label: "Catalogue" },
  { key: "contacts", label: "Contacts" },
];

/**
 * Turns `Inbox: Their own mail` into the label `Inbox` and the hint `Their own mail`. `Team Chat`
 * has no colon, so its hint stays undefined. The order of the keys becomes the order of the pages.
 */
const pagesOf = (group: string, all: Record<string, string>): Page[] =>
  Object.entries(all).map(([key, words]) => {
    const [label = "", hint] = words.split(": ");
    return { key, label, group, hint };
  });

const PAGES: Page[] = [
  { key: "jobs", label: "Jobs", group: "work", always: "Everything else hangs on the jobs" },
  ...pagesOf("work", {
    inbox: "Inbox: Their own mail",
    chat: "Team Chat",
    calendar: "Calendar",
    "print-queue": "Print queue",
    notifications: "Notifications",
    todos: "To-dos",
    requests: "Incoming Requests: What customers ask for",
    progress: "Progress",
    activity: "Activity: What everybody has done",
    equipment: "Equipment",
    staff: "Staff",
    gallery: "Gallery",
    analytics: "Analytics",
  }),
  ...pagesOf("catalogue", {
    materials: "Materials",
    products: "Products",
    processes: "Processes",
    templates: "Job templates",
  }),
  ...pagesOf("contacts", {
    people: "People",
    companies: "Companies and groups",
    venues: "Venues",
    vans: "Vehicles",
    purchases: "Purchase Orders",
  }),
];

/** What was taken out of a role's menu, or under `EVERYONE` out of everybody's. */
const menus = table<Row & { off: string[] }>("menu", () => [{ _id: "everyone", off: [] }]);
/**
 * The id of the record that `menus` starts with. `change` adds missing records for roles only, so
 * its patch for everyone needs this one to be there.
 */
const EVERYONE = "everyone";
const OWNER = "owner";

/** What a role must be able to do for the app to show it a page. */
const NEEDS: Partial<Record<string, (access: RoleAccess) => boolean>> = {
  requests: ({ lead }) => lead,
  gallery: ({ lead }) => lead,
  progress: ({ lead, runJobs }) => lead && runJobs,
  templates: ({ runJobs }) => runJobs,
  purchases: ({ prices }) => prices,
  staff: ({ manager }) => manager,
  analytics: ({ manager }) => manager,
};

/** Why nobody chooses whether a role has a page. */
function whyFixed(key: string, access: MyRole, page: string): string | undefined {
  if (key === OWNER) return "Owners have every page that the business uses";
  // A page without an entry in `NEEDS`, such as `calendar`, asks for nothing and stays open to
  // choice.
  const canUse = NEEDS[page]?.(roleAccess({ ...access, key })) ?? true;
  return canUse ? undefined : "Only roles that can do what this page is for have it";
}

const refuseUnlessManager = managersOnly("An owner or admin chooses what is in the menu.");

/** Changes one of the lists, and what every role may open by them. */
function change(id: string, page: string, on: boolean, { add, list, patch }: Writer): void {
  // Until the first change, a role's own list is only in `access.off`. It has to be copied before
  // the loop below mixes in the list for everyone; copied later, a page that is off for everyone
  // would pass for the role's own choice and stay off when it is switched on again.
  for (const { _id, access } of list(roles))
    if (!list(menus, { _id }).length) add(menus, { _id, off: access.off ?? [] });
  const [menu] = list(menus, { _id: id });
  // Dropping the page first keeps a second switch-off from listing it twice.
  const others = menu?.off.filter((key) => key !== page) ?? [];
  patch(menus, id, { off: on ? others : [...others, page] });
  const offForAll = list(menus, { _id: EVERYONE }).flatMap(({ off }) => off);
  for (const { _id, access } of list(roles)) {
    // With `vans` off for everyone, printing's own four pages give an `access.off` of five.
    // Switched on again, it is back to four, because the role's record in `menus` never held
    // `vans`.
    const off = list(menus, { _id }).flatMap((own) => own.off);
    patch(roles, _id, { access: { ...access, off: [...new Set([...off, ...offForAll])] } });
  }
}

export const menuCalls = {
  "orgs:menuPages": (_args, visit) => {
    refuseUnlessManager(visit);
    const offForAll = visit.list(menus, { _id: EVERYONE }).flatMap(({ off }) => off);
    const all = visit.list(roles);
    const choiceOf = ({ _id: key, access }: (typeof all)[number], page: string) => {
      const [menu] = visit.list(menus, { _id: key });
      const fixed = whyFixed(key, access, page);
      // Looks at the role's own list alone, so its choice still shows while a page is off for
      // everyone; `on` below tells that part.
      const has = mayOpen({ ...access, off: menu?.off ?? access.off }, page);
      return { key, has: has && (!fixed || key === OWNER), ...(fixed && { fixed }) };
    };
    return {
      groups: GROUPS,
      pages: PAGES.map((page) => ({
        ...page,
        on: !offForAll.includes(page.key),
        roles: all.map((role) => choiceOf(role, page.key)),
      })),
      roles: all.map(({ _id: key, name }) => ({ key, name, members: visit.list(staff, { roleKey: key }).length })),
    };
  },

  "orgs:setMenuPage": ({ page, on }, visit) => {
    refuseUnlessManager(visit);
    const about = { summary: `Switched ${page} ${on ? "on" : "off"} for everyone` };
    visit.change(about, (records) => change(EVERYONE, page, on, records));
  },

  "orgs:setRolePage": ({ page, role, on }, visit) => {
    refuseUnlessManager(visit);
    const about = { summary: `${on ? "Put" : "Took"} ${page} ${on ? "into" : "out of"} the menu of ${role}` };
    visit.change(about, (records) => {
      const { access } = records.get(roles, role);
      // Some roles have only the pages that are listed.
      if (on && access.pages && !access.pages.includes(page))
        records.patch(roles, role, { access: { ...access, pages: [...access.pages, page] } });
      // Has to follow the patch of `pages`. That one is built from the `access` read above, so in
      // the other order it would write the earlier `off` list back.
      change(role, page, on, records);
    });
  },
} satisfies Partial<Answers<typeof orgsCalls>>;
