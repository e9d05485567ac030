/** In which part somebody is on a job, in the order offered. */
export const PERSON_PARTS = [
  { key: "lead", label: "Lead" },
  { key: "production", label: "Production" },
  { key: "install", label: "Install" },
  { key: "any", label: "On the job" },
] as const;

export const partWord = (part: string): string => PERSON_PARTS.find(({ key }) => key === part)?.label ?? "On the job";

/** A member of staff or a group of them, in a part of a job. */
export type OnJob = { part: string } & (
  | { userId: string; groupId?: undefined }
  | { groupId: string; userId?: undefined }
);

export type JobPerson = OnJob & {
  _id: string;
  name: string;
  /** How many are in the group. */
  size?: number;
};

/** Somebody who has to do with a job without being on it. */
export type SeenPerson = OnJob & {
  key: string;
  name: string;
  /** The server's reasons, in its words. */
  why: string[];
};

/** Who is on a job, and what this user hears about it. */
export interface JobPeopleInfo {
  people: JobPerson[];
  seen?: SeenPerson[];
  /** True follows the job and false mutes it; without either, news comes as usual. */
  following?: boolean;
  /** Whether this user is on the job. */
  onIt: boolean;
  /** Who hears the job's news while nobody is on it. */
  unassignedTo: string;
  mayChange: boolean;
}

/** Whom a job's people are picked from. */
export interface PeoplePickList {
  groups: { groupId: string; name: string; size: number }[];
  people: { userId: string; name: string; roleName: string }[];
}
