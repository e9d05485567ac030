import type { MaterialQuestion, ProposalLine } from "@/records/job-proposals";
import { type MaterialPick, materialChanged, samePick } from "@/records/material-picks";

export const pickOf = (line: ProposalLine): MaterialPick => ({
  typeId: line.materialTypeId ?? null,
  options: line.materialOptions ?? null,
  supplierItemId: line.supplierItemId ?? null,
  text: line.material ?? null,
  key: line.materialKey ?? null,
});

/** Words alone count only where there is nothing else to go by. */
const isOtherMaterial = (one: MaterialPick, other: MaterialPick): boolean =>
  materialChanged(one, other) || (!other.typeId && !samePick(one, other));

/** What takes a line's place. What the AI priced that at goes with the material that it was for. */
export const inPlaceOf = (line: ProposalLine, next: ProposalLine): ProposalLine => ({
  ...next,
  aiPrice: isOtherMaterial(pickOf(line), pickOf(next)) ? null : line.aiPrice,
});

const changed = (line: ProposalLine, changes: Partial<ProposalLine>) => inPlaceOf(line, { ...line, ...changes });

/** The line as made of what the user has picked, which may be made in another way than the earlier line. */
export const madeOf = (line: ProposalLine, { text, key, typeId, options, supplierItemId }: MaterialPick) =>
  changed(line, {
    material: text,
    materialKey: key,
    materialTypeId: typeId,
    materialOptions: options,
    supplierItemId,
    pastSteps: null,
  });

/** What the lines of the question's material say so far; the first one speaks for all. */
export const valueNow = (lines: readonly ProposalLine[], { typeId, axisKey }: MaterialQuestion): string | undefined =>
  lines.find(({ materialTypeId }) => materialTypeId === typeId)?.materialOptions?.[axisKey];

/** Answers the question for every line of its material. */
export const answered = (lines: readonly ProposalLine[], { typeId, axisKey, name }: MaterialQuestion, value: string) =>
  lines.map((line) =>
    line.materialTypeId === typeId
      ? changed(line, {
          material: name ? `${name} ${value}` : value,
          materialOptions: { ...line.materialOptions, [axisKey]: value },
          supplierItemId: null,
        })
      : line,
  );

export function valueWords(value: string | undefined, { last, standard }: MaterialQuestion): string {
  if (!value) return "Not chosen";
  return value + (value === last ? " · last time" : value === standard ? " · standard" : "");
}

/** The values to choose from. */
export const valueOptions = ({ values = [], last, lastFrom, standard }: MaterialQuestion, current?: string) =>
  values.map((value) => ({
    key: value,
    label: value,
    subtitle: value === last ? lastFrom || "Last time" : value === standard ? "Standard" : undefined,
    current: value === current,
  }));
