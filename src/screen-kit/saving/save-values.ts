import { didItLand, didItLandOn } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { ArgsOf } from "@/server-calls/all-calls";
import { isSameValue } from "./same-value";

export type EntityPatch = ArgsOf<"entities:update">;

/** Changes values of a record. When only the answer got lost, the record tells that they are there. */
export function saveValues(changes: EntityPatch): Promise<unknown> {
  const { entityId, userEdit: _userEdit, attributes = {}, ...fields } = changes;
  return save("entities:update", changes).catch(
    didItLandOn(
      entityId,
      // The server may write a value in its own way, so only a match tells something.
      ({ entity }) => (holds(entity, fields) && holds(entity.attributes, attributes)) || undefined,
    ),
  );
}

/** `didItLand` for what a read brings under the names that it was sent by. */
export const didItLandIn = (read: () => Promise<object | null | undefined>, sent: object) =>
  didItLand(async () => {
    const now = await read();
    return (now && holds(now, sent)) || undefined;
  });

const holds = (record: object = {}, changes: object): boolean => {
  const values = new Map(Object.entries(record));
  return Object.entries(changes).every(([name, value]) => isSameValue(values.get(name) ?? null, value ?? null));
};
