import type { ArgsOf } from "@/server-calls/all-calls";
import { didItLand } from "./did-it-land";
import { save } from "./save";

/** Hides a job or a contact from the lists; the record stays. */
export const archive = (args: ArgsOf<"entities:archive">): Promise<unknown> =>
  save("entities:archive", args).catch(
    didItLand("entities:getDetail", { entityId: args.entityId }, ({ entity }) => entity.status === "archived"),
  );

export const unarchive = (entityId: string): Promise<unknown> =>
  save("entities:unarchive", { entityId }).catch(
    didItLand("entities:getDetail", { entityId }, ({ entity }) => entity.status !== "archived"),
  );
