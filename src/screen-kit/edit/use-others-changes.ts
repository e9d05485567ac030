import { useRef, useState } from "react";
import { queryCache } from "@/app-frame/reading/query-cache";
import { readKey, readNow } from "@/app-frame/reading/use-rpc";
import { nothingIfRefused } from "@/app-frame/server/api-error";
import { str } from "@/records/attributes";
import { useMayReplace, useMayUndo } from "@/screen-kit/saving/use-may-replace";
import type { EditParams, HoldingRecord } from "./edit-field";
import { heldIn, isAmongOthers, keysOf, recordIn, recordOf, withNewest } from "./edited-value";

/** Where what is edited stands. */
function holderOf(params: EditParams): HoldingRecord | undefined {
  const { path, args, key, record } = params;
  if (record || path !== "entities:update") return recordOf(params);
  const { entityId } = JSON.parse(args);
  return { of: readKey("entities:getDetail", { entityId }), at: ["entity", ...keysOf(key).slice(0, -1)] };
}

/** A text that takes the place of two clears the second one. */
function clearedAlong({ path, args }: EditParams): string[] {
  const attributes: object = (path === "entities:update" && JSON.parse(args).attributes) || {};
  return Object.entries(attributes).flatMap(([name, value]) => (value === null ? `attributes.${name}` : []));
}

/**
 * Gives a way to bring an edit up to date before it is saved, with one read where a text or what goes along could suffer.
 * It asks whether the save may undo what somebody else has done since the screen opened: written something in the same
 * place, set what the save takes back, or taken away what it brings along. Gives nothing when it may not.
 */
export function useOthersChanges(params: EditParams) {
  const mayUndo = useMayUndo();
  const mayReplace = useMayReplace();
  const holder = holderOf(params);
  // One line alone is written anew rather than added to.
  const keys = params.multiline ? [params.key, ...clearedAlong(params)] : [];
  const wordsIn = (answer: unknown) =>
    keys
      .map((key) => (holder && str(heldIn({ ...params, key }, holder, answer))?.trim()) ?? "")
      .filter(Boolean)
      .join("\n");
  const [opened] = useState(() => holder && queryCache.getQueryData(holder.of));
  /** What the user has seen there, or sent. */
  const known = useRef([wordsIn(opened)]);

  return async (text: string): Promise<EditParams | undefined> => {
    const takesBack = holder?.takesBack?.unless === text.trim() ? undefined : holder?.takesBack;
    const isRead = takesBack || (opened && keys.length) || holder?.along || isAmongOthers(params);
    const now = holder && isRead && (await readNow(...holder.of).catch(nothingIfRefused));
    if (!now) return params;
    const isSet = takesBack && heldIn(params, { ...holder, as: takesBack.value }, now);
    if (isSet && !(await mayUndo(takesBack.means, "What you've typed would take that back."))) return undefined;
    const isGone = holder.along && recordIn(opened, holder.at) && !recordIn(now, holder.at);
    if (isGone && !(await mayUndo("This has been taken away meanwhile", "What you've typed would bring it back.")))
      return undefined;
    const theirs = wordsIn(now);
    const isMeant = !opened || (await mayReplace(theirs, [...known.current, text.trim()]));
    known.current.push(theirs, ...(isMeant ? [text.trim()] : []));
    return isMeant ? withNewest(params, holder, now) : undefined;
  };
}
