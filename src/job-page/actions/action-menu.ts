import type { RoleAccess } from "@/records/role-pages";

/** What the menu depends on. */
interface JobStanding {
  onHold: boolean;
  archived: boolean;
  /** There is a link that an installer may hold. */
  hasInstallerLink: boolean;
}

type Asks = Pick<RoleAccess, "runJobs" | "manager">;

interface ActionRow {
  key: string;
  label: string | ((job: JobStanding) => string);
  destructive?: boolean;
  offered: (role: Asks, job: JobStanding) => boolean;
}

const runsJobs = ({ runJobs }: Asks) => runJobs;
const hasLink = (_role: Asks, { hasInstallerLink }: JobStanding) => hasInstallerLink;

const JOB_ACTIONS = [
  { key: "chat", label: "New chat about this job", offered: () => true },
  { key: "hold", label: ({ onHold }) => (onHold ? "Take off hold" : "Put on hold"), offered: runsJobs },
  { key: "copy", label: "Copy this job", offered: runsJobs },
  { key: "template", label: "Make this a template", offered: runsJobs },
  { key: "rotate-link", label: "Replace installer link", offered: hasLink },
  { key: "revoke-link", label: "Turn off installer link", destructive: true, offered: hasLink },
  { key: "history", label: "What changed on this job", offered: () => true },
  {
    key: "archive",
    label: "Archive job",
    destructive: true,
    offered: (role, { archived }) => role.runJobs && !archived,
  },
  { key: "unarchive", label: "Bring back from archive", offered: (role, { archived }) => role.runJobs && archived },
  { key: "delete", label: "Delete job", destructive: true, offered: ({ manager }) => manager },
] as const satisfies ActionRow[];

export type JobAction = (typeof JOB_ACTIONS)[number]["key"];

/** What a role may do to a job as a whole, in the menu's order. */
export const actionMenu = (role: Asks, job: JobStanding) =>
  JOB_ACTIONS.filter(({ offered }) => offered(role, job)).map(({ key, label, ...row }) => ({
    key,
    label: typeof label === "string" ? label : label(job),
    destructive: "destructive" in row,
  }));
