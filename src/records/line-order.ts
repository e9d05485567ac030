import { isNumber } from "./attributes";
import type { LineAttributes, LineItem } from "./lines";

const LAST = Number.MAX_SAFE_INTEGER;

export const lineOrderOf = (attributes?: LineAttributes): number | undefined => {
  const order = attributes?.line_order;
  return isNumber(order) ? order : undefined;
};

interface Place {
  order?: number;
  name: string;
}

/** The business's own order: by place, the lines without one last, and by name, if any, where that is the same. */
const compareLineOrder = (one: Place, other: Place): number =>
  (one.order ?? LAST) - (other.order ?? LAST) || (one.name ?? "").localeCompare(other.name ?? "");

const placeOf = ({ attributes, name }: LineItem): Place => ({ order: lineOrderOf(attributes), name });

/** The lines as the business orders them; with its groups, first those in none, then group by group. */
export function orderLines<Line extends LineItem>(lines: readonly Line[], groupKeys: readonly string[] = []): Line[] {
  const ordered = [...lines].sort((one, other) => compareLineOrder(placeOf(one), placeOf(other)));
  if (!groupKeys.length) return ordered;
  const groupOf = ({ attributes }: Line) => groupKeys.indexOf(String(attributes?.group_key ?? "")) + 1;
  return ordered.sort((one, other) => groupOf(one) - groupOf(other));
}
