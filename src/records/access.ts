/** Names a role of the business: "production". */
export type RoleKey = string;

/** What the server says about the signed-in user's role. Nearly every member may be absent; the rules over them are in role-pages. */
export interface MyRole {
  key?: RoleKey;
  name?: string;
  userId?: string;
  /** The pages this role may open; absent means every page. */
  pages?: string[];
  /** Pages switched off for this user; this list always wins. */
  off?: string[];
  itemFields?: string[];
  jobTabs?: string[];
  runJobs?: boolean;
  jobFiles?: boolean;
  addFiles?: boolean;
  addPrintFiles?: boolean | null;
  approveProofs?: boolean | null;
  admin?: boolean;
  owner?: boolean;
  gallery?: boolean | null;
  prices?: boolean;
  allMail?: boolean;
  editJobs?: boolean;
  sharedInbox?: boolean;
  officeDates?: boolean;
  jobStatusLetters?: boolean;
}

/** A role of the business; members of the team have one each. */
export interface OrgRole {
  key: RoleKey;
  name: string;
  /** How many people have it. */
  members?: number;
  /** How much of what happens they are told: "all" or "installs". */
  hears?: string;
  /** They get the morning and evening e-mail. */
  briefing?: boolean;
}

/** The signed-in user. */
export interface MeRecord {
  userId: string;
  /** The user's id at the sign-in service. */
  workosUserId?: string;
  email: string;
  name?: string;
  orgId: string;
  orgName?: string;
  role: string;
  maySeePrices?: boolean;
}

/** The business. */
export interface OrgRecord {
  slug: string;
  settings?: {
    sharedInbox?: { on?: boolean };
    /** "own" when quotes have numbers of their own. */
    numbering?: { quotes?: "job" | "own" };
    itemsView?: string;
  };
}

/** The badge counts of the app; an absent one is 0. */
export interface FeedCounts {
  needsTriage?: number;
  sharedNeedsTriage?: number;
  delegatedNeedsTriage?: Record<string, number>;
  chatUnread?: number;
  generalUnread?: number;
  urgentRequests?: number;
  possibleJobs?: number;
  todosDue?: number;
  unreadNotifications?: number;
  pendingApprovals?: number;
  chatsUnread?: number;
}
