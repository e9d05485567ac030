import { SOMEONE } from "@/records/staff";
import type { TeamMember } from "@/records/team-chat";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import type { ArgsOf } from "@/server-calls/all-calls";

/** Whose activity shows: the staff's, everyone's, or that of the person with this id. */
export const TEAM = "team";
const EVERYONE = "everyone";

/** The filter that leaves nothing out. */
export const EVERYTHING = "all";

export function asksFor(whose: string, kind: string): ArgsOf<"timeline:team"> {
  const kinds = kind === EVERYTHING ? undefined : [kind];
  if (whose === TEAM) return { kinds };
  return whose === EVERYONE ? { scope: "everyone", kinds } : { userId: whose, kinds };
}

/** The choice in short. The names may still be on their way. */
export function whoseWords(members: readonly TeamMember[], whose: string): string {
  if (whose === TEAM) return "The team";
  return whose === EVERYONE ? "Everyone" : members.find(({ _id }) => _id === whose)?.name || "One person";
}

export const whoseOptions = (members: readonly TeamMember[], whose: string): ChooserOption[] =>
  [
    { key: TEAM, label: "What the team did" },
    { key: EVERYONE, label: "Everyone, with the assistant and Zovri" },
    ...members.map(({ _id, name }) => ({ key: _id, label: name || SOMEONE })),
  ].map((option) => ({ ...option, current: option.key === whose }));
