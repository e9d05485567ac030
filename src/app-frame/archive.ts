import type { ArgsOf } from "@/server-calls/all-calls";
import { save } from "./save";
import { unlessSavedIn } from "./unless-saved-in";

/** Hides a job or a contact from the lists; the record stays. */
export const archive = (args: ArgsOf<"entities:archive">): Promise<unknown> =>
  save("entities:archive", args).catch(unlessSavedIn(args.entityId, ({ entity }) => entity.status === "archived"));

export const unarchive = (entityId: string): Promise<unknown> =>
  save("entities:unarchive", { entityId }).catch(unlessSavedIn(entityId, ({ entity }) => entity.status !== "archived"));
