import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { type MaterialPick, NO_MATERIAL } from "@/records/material-picks";
import type { MaterialAxis } from "@/records/materials";
import { fromTyped, useChooser } from "@/screen-kit/choosing/chooser";
import { axisOptions, materialOptions, withOption } from "./material-options";

/**
 * Asks what something is made of. Both questions answer the new pick, or nothing when the user backs out; the caller keeps
 * the pick.
 */
export function useMaterialPicker() {
  const choose = useChooser();
  const { data: types, isPending } = useRpc("materialTypes:list");
  const typeOf = ({ typeId }: MaterialPick) => types?.find(({ _id }) => _id === typeId);

  /** @param listOnly Words of the user's own are no answer, unless the business has no materials yet. */
  async function pick(current: MaterialPick, { listOnly }: { listOnly: boolean }): Promise<MaterialPick | undefined> {
    const known = types ?? (await readNow("materialTypes:list").catch(() => [])) ?? [];
    const hasOwn = known.some(({ archived }) => !archived);
    const catalogue = hasOwn ? [] : ((await readNow("materials:options").catch(() => [])) ?? []);
    const options = materialOptions(current, known, catalogue);
    const key = await choose({
      title: "What is it made of?",
      options,
      search: true,
      focus: true,
      placeholder: "Kapa, ACM, mesh…",
      empty: "No materials set up yet. Type what it's made of.",
      typed: listOnly && hasOwn ? undefined : (words) => `Use “${words}” as written`,
    });
    const words = fromTyped(key);
    if (words !== null) return { ...NO_MATERIAL, text: words.trim() };
    return options.find((option) => option.key === key)?.pick;
  }

  /** One way in which the variants of the picked material differ: its thickness, its size. */
  async function pickOption(current: MaterialPick, axis: MaterialAxis): Promise<MaterialPick | undefined> {
    const type = typeOf(current);
    if (!type) return undefined;
    const value = await choose({
      title: axis.label,
      options: axisOptions(current, type, axis),
      placeholder: `Find a ${axis.label.toLowerCase()}`,
    });
    return value === null ? undefined : withOption(current, type, axis, value);
  }

  return { pick, pickOption, typeOf, loading: isPending };
}
