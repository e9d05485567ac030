import { useRef, useState } from "react";
import { nothingIfRefused } from "@/app-frame/api-error";
import { queryCache } from "@/app-frame/query-cache";
import { readKey, readNow } from "@/app-frame/use-rpc";
import { str } from "@/records/attributes";
import { confirm } from "./dialogs";
import type { EditParams, HoldingRecord } from "./edit-field";
import { heldIn, keysOf, recordOf } from "./edited-value";
import { mayReplace } from "./may-replace";

/** Where a long text stands; one line alone is written anew rather than added to. */
function holderOf(params: EditParams): HoldingRecord | undefined {
  const { path, args, key, multiline } = params;
  if (!multiline) return undefined;
  if (path !== "entities:update") return recordOf(params);
  const { entityId } = JSON.parse(args);
  return { of: readKey("entities:getDetail", { entityId }), at: ["entity", ...keysOf(key).slice(0, -1)] };
}

/** A text that takes the place of two clears the second one. */
function clearedAlong({ path, args }: EditParams): string[] {
  const attributes: object = (path === "entities:update" && JSON.parse(args).attributes) || {};
  return Object.entries(attributes).flatMap(([name, value]) => (value === null ? `attributes.${name}` : []));
}

/**
 * Several people write a job's notes. Gives a way to ask before a save whether it may take the place of what somebody
 * else has written since the screen opened.
 */
export function useOthersWords(params: EditParams) {
  const holder = holderOf(params);
  const keys = holder ? [params.key, ...clearedAlong(params)] : [];
  const wordsIn = (answer: unknown) =>
    keys
      .map((key) => (holder && str(heldIn({ ...params, key }, holder, answer))?.trim()) ?? "")
      .filter(Boolean)
      .join("\n");
  const [opened] = useState(() => holder && queryCache.getQueryData(holder.of));
  /** What the user has seen there, or sent. */
  const known = useRef([wordsIn(opened)]);

  return async (text: string): Promise<boolean> => {
    const { takesBack } = holder ?? {};
    const now = holder && (opened || takesBack) && (await readNow(...holder.of).catch(nothingIfRefused));
    if (holder && takesBack && now && heldIn(params, { ...holder, as: takesBack.value }, now)) {
      const isSure = await confirm(
        takesBack.means,
        "What you've typed would take that back.",
        "Save mine",
        true,
        "Not yet",
      );
      if (!isSure) return false;
    }
    const answer = opened && now;
    const theirs = wordsIn(answer);
    const isMeant = !answer || (await mayReplace(theirs, [...known.current, text.trim()]));
    known.current.push(theirs, ...(isMeant ? [text.trim()] : []));
    return isMeant;
  };
}
