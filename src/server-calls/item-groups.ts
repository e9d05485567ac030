import type { ItemGroup } from "@/records/lines";
import { answers, mutation, nullable, optional, query, text } from "./call";

/** The headings among a job's lines. */
export const itemGroupsCalls = {
  "itemGroups:list": query({ jobId: text }, answers<{ groups: ItemGroup[] }>()),
  /** Refused without a name, as the renaming is. */
  "itemGroups:create": mutation({ jobId: text, name: nullable(text) }),
  "itemGroups:rename": mutation({ jobId: text, groupKey: text, name: nullable(text) }),
  /** Its lines stay on the job. */
  "itemGroups:remove": mutation({ jobId: text, groupKey: text }),
  /** Without a group, the line leaves the one it is in. */
  "itemGroups:moveLine": mutation({ entityId: text, groupKey: optional(text) }),
};
