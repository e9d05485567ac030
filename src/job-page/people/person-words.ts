import type { IconName } from "@/platform/icon-name";
import { type JobPeopleInfo, type JobPerson, type OnJob, type PeoplePickList, partWord } from "@/records/job-people";
import { SOMEONE } from "@/records/staff";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";

/** "Install · group of 4". */
export const personWords = ({ part, groupId, size = 0 }: JobPerson): string =>
  groupId ? `${partWord(part)} · group of ${size}` : partWord(part);

/** Everybody who can be put on a job: the groups, then each person. */
export const pickOptions = ({ groups, people }: PeoplePickList): ChooserOption[] => [
  ...groups.map(({ groupId, name, size }) => ({
    key: `g:${groupId}`,
    label: name ?? SOMEONE,
    subtitle: `Group · ${size} ${size === 1 ? "person" : "people"}`,
  })),
  ...people.map(({ userId, name, roleName }) => ({ key: `u:${userId}`, label: name ?? SOMEONE, subtitle: roleName })),
];

/** Whom a picked key stands for, in their part of the job. */
export const pickedPerson = (key: string, part: string): OnJob =>
  key.startsWith("g:") ? { groupId: key.slice(2), part } : { userId: key.slice(2), part };

type Hearing = Pick<JobPeopleInfo, "following" | "onIt">;

/** What this user hears about the job. */
export function followWords({ following, onIt }: Hearing): { title: string; subtitle: string; icon: IconName } {
  if (following === false)
    return {
      title: "You've muted this job",
      subtitle: "Your phone stays quiet about it unless it's urgent",
      icon: "notifications-off-outline",
    };
  return {
    title: following ? "You follow this job" : onIt ? "You're on this job" : "Follow this job",
    subtitle: "Change what you hear about it",
    icon: "notifications-outline",
  };
}

export const followOptions = ({ following, onIt }: Hearing) => [
  {
    key: "follow",
    label: "Follow it",
    subtitle: "Hear about it as if you were on it",
    following: true,
    current: following === true,
  },
  {
    key: "mute",
    label: "Mute it",
    subtitle: "Your phone stays quiet about it, unless it's urgent",
    following: false,
    current: following === false,
  },
  {
    key: "usual",
    label: onIt ? "As someone on it" : "Only when it's for me",
    following: null,
    current: following == null,
  },
];
