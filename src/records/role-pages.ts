import type { MyRole, RoleKey } from "./access";

/** What the signed-in user may see and do. The server holds to the same rules; these decide what is shown and offered. */
export interface RoleAccess {
  loaded: boolean;
  role?: MyRole;
  key?: RoleKey;
  page: (page: string) => boolean;
  /** Line fields. */
  field: (key: string) => boolean;
  /** What a role is shown of a job. */
  tab: (tab: RoleTab) => boolean;
  runJobs: boolean;
  jobFiles: boolean;
  addFiles: boolean;
  addPrintFiles: boolean;
  mayRemove: (file: OwnedFile) => boolean;
  approveProofs: boolean;
  prices: boolean;
  allMail: boolean;
  editJobs: boolean;
  /** Whether a call may change the value at a dotted key of its arguments. */
  mayEdit: (path: string, key: string) => boolean;
  sharedInbox: boolean;
  officeDates: boolean;
  lead: boolean;
  manager: boolean;
}

interface OwnedFile {
  role?: string;
  /** "user:" and the id of who added it. */
  uploadedBy?: string;
}

/** Nothing while the role is still being read. */
type RoleSoFar = MyRole | null | undefined;

/** Pages for leads alone. */
const LEAD_PAGES: readonly string[] = ["gallery", "requests"];

/** What a role's list of job tabs may name. The job page makes its tabs of them. */
const JOB_TAB_KEYS = ["overview", "items", "printing", "install", "comms", "costs"] as const;

/** What every role sees of a job. */
const ALWAYS_TABS: readonly RoleTab[] = ["team"];

type RoleTab = (typeof JOB_TAB_KEYS)[number] | "team";

/** Photos that whoever took them may take off again. */
const OWN_PHOTO_ROLES: readonly string[] = ["site_photo", "completed_photo", "venue_photo"];

/** What anybody may write on a job, with everything below it. */
const SELF_EDIT_KEYS = ["notes", "attributes.install_notes", "attributes.access_notes", "attributes.notes_for"];

const isAdminOrProduction = (role: MyRole) => role.admin === true || role.key === "production";

export const isLead = (role: RoleSoFar): boolean => Boolean(role && (role.gallery ?? isAdminOrProduction(role)));

export function hasPage(role: RoleSoFar, page: string | undefined): boolean {
  if (!page) return true;
  if (role?.off?.includes(page)) return false;
  if (LEAD_PAGES.includes(page) && !isLead(role)) return false;
  return role?.pages?.includes(page) ?? true;
}

const addsFiles = (role: MyRole) => role.addFiles !== false;
const addsPrintFiles = (role: MyRole) => (role.addPrintFiles ?? role.addFiles) !== false;

function mayRemove(role: MyRole, file: OwnedFile): boolean {
  if (addsFiles(role)) return true;
  if (!role.userId || file.uploadedBy !== `user:${role.userId}` || !file.role) return false;
  return OWN_PHOTO_ROLES.includes(file.role) || (file.role === "print_file" && addsPrintFiles(role));
}

function mayEdit(role: MyRole, path: string, key: string): boolean {
  if (role.editJobs !== false) return true;
  return path === "entities:update" && SELF_EDIT_KEYS.some((own) => key === own || key.startsWith(`${own}.`));
}

/** While the role loads, what nearly everybody may see is open and everything else is closed. */
export function roleAccess(role: RoleSoFar): RoleAccess {
  const may = (rule: (role: MyRole) => boolean | null | undefined) => Boolean(role && rule(role));
  return {
    loaded: Boolean(role),
    role: role ?? undefined,
    key: role?.key,
    page: (page) => hasPage(role, page),
    field: (key) => key === "name" || (role?.itemFields?.includes(key) ?? true),
    tab: (tab) => ALWAYS_TABS.includes(tab) || (role?.jobTabs?.includes(tab) ?? true),
    runJobs: may((known) => known.runJobs),
    jobFiles: may((known) => known.jobFiles),
    addFiles: may(addsFiles),
    addPrintFiles: may(addsPrintFiles),
    mayRemove: (file) => may((known) => mayRemove(known, file)),
    approveProofs: may((known) => known.approveProofs ?? isAdminOrProduction(known)),
    prices: may((known) => known.prices),
    allMail: may((known) => known.allMail),
    editJobs: may((known) => known.editJobs !== false),
    mayEdit: (path, key) => may((known) => mayEdit(known, path, key)),
    sharedInbox: may((known) => known.sharedInbox !== false),
    officeDates: role?.officeDates !== false,
    lead: isLead(role),
    manager: may((known) => known.owner || known.admin),
  };
}

/** What decides who has an app on Home or an entry in the menu: the role, and whether this phone can scan rooms. */
export interface HomeAccess
  extends Pick<RoleAccess, "loaded" | "page" | "runJobs" | "lead" | "prices" | "allMail" | "manager"> {
  scan: boolean;
}

export function accessFor(role: RoleSoFar, { scan = false } = {}): HomeAccess {
  const { loaded, page, runJobs, lead, prices, allMail, manager } = roleAccess(role);
  return { loaded, page, runJobs, lead, prices, allMail, manager, scan };
}
