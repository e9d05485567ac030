/*
 * Builds the menu of what can be done with a job's lines as a whole, and carries out the choice.
 * The options are worked out from the lines and a few flags, and those that don't apply are left
 * out. The picked key is then looked up in a table of actions: some open a screen or start
 * picking, others save straight away. A save that fails is followed by a check of the job's
 * detail, which tells from the lines or the sort order whether the change landed after all.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { PRODUCTS_ON_JOBS } from "@/records/build-switches";
import type { Entity, EntityDetail } from "@/records/entities";
import { linesWithoutProduct, pricesWaiting } from "@/records/line-prices";
import { isLiveLine, type LineItem, lineCode } from "@/records/lines";
import type { ChooserOption, useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import type { LeadOn } from "@/screen-kit/page/use-lead-on";
import { counted } from "@/words/counted";
import { addGroup } from "./groups";
import { priceEveryLine } from "./price-every-line";

export interface AllLines {
  lines: readonly LineItem[];
  /** Whether the user sees prices. */
  prices: boolean;
  /**
   * Whether there are products to fill in from. Without them, lines that lack a product don't
   * count towards "Fill in".
   */
  hasProducts: boolean;
  /**
   * Decides which of the two order options is marked as current; one of them always is.
   */
  sortById: boolean;
}

/** What can be done with a job's lines as a whole, in the menu's order. */
export function allLinesOptions({ lines, prices, hasProducts, sortById }: AllLines): ChooserOption[] {
  const total = lines.length;
  // Of 5 lines with 2 lacking an ID, the menu offers "Give 2 lines without an ID one" and also
  // numbering again. With all 5 lacking one it offers just "Number the lines", as there is nothing
  // to number again.
  const withoutId = lines.filter(({ attributes }) => !lineCode(attributes)).length;
  // A line that lacks its product and waits for a price counts twice here. That does no harm,
  // since the sum is only compared with 0.
  const toFillIn = (hasProducts ? linesWithoutProduct(lines).length : 0) + (prices ? pricesWaiting(lines).length : 0);
  const rows: (ChooserOption & { offered?: boolean })[] = [
    {
      key: "pick",
      label: "Pick several lines",
      subtitle: "Then move, copy, price, cancel or remove them together",
      offered: total > 0,
    },
    {
      key: "fill",
      label: "Fill in lines from products",
      subtitle: "Zovri matches lines to your products and shows what each becomes. Nothing changes until you press Use",
      offered: toFillIn > 0,
    },
    {
      key: "product",
      label: "Product for several lines",
      subtitle: "Pick one for them all, or let Zovri suggest one for each",
      offered: PRODUCTS_ON_JOBS && total > 0,
    },
    {
      key: "price",
      label: "Price every line",
      subtitle: "From your products, materials and what this customer paid. Prices typed by hand are kept",
      offered: prices && total > 0,
    },
    { key: "group", label: "Add a group", subtitle: "A heading for some of the lines, like Stage or Bar" },
    {
      key: "number",
      label: withoutId === total ? "Number the lines" : `Give ${counted(withoutId, "line")} without an ID one`,
      subtitle: "1, 2, 3 down the page, as on the quote",
      offered: withoutId > 0,
    },
    {
      key: "renumber",
      label: "Number every line again",
      subtitle: "From 1, in the order they're in now",
      offered: total > 1 && withoutId < total,
    },
    { key: "custom", label: "In your own order", subtitle: "Move a line with its ⋯ menu", current: !sortById },
    {
      key: "id",
      label: "In order of their IDs",
      subtitle: "1, 2, 3 down the page: change a line's ID to move it",
      current: sortById,
    },
  ];
  // An option without the flag counts as offered. The flag itself is taken off, so that the
  // chooser gets plain options.
  return rows.flatMap(({ offered = true, ...option }) => (offered ? option : []));
}

interface Asked extends AllLines {
  jobId: string;
  choose: ReturnType<typeof useChooser>;
  leadOn: LeadOn;
  isInFront: () => boolean;
  onPickSeveral: () => void;
}

/** Asks what to do with a job's lines as a whole, and does it. */
export async function allLinesMenu({
  jobId,
  choose,
  leadOn,
  isInFront,
  onPickSeveral,
  ...lines
}: Asked): Promise<void> {
  // The keys must match those of the options: one without an entry here would be shown, but do
  // nothing when picked.
  const carryOut: Record<string, () => unknown> = {
    pick: onPickSeveral,
    fill: () => openScreen("/jobs/fill-in", { jobId }),
    product: () => openScreen("/jobs/lines-product", { jobId }),
    price: () => priceEveryLine(jobId, leadOn, isInFront),
    group: () => addGroup(jobId),
    number: () =>
      save("lines:number", { jobId }).catch(didItLand("entities:getDetail", { entityId: jobId }, allHaveIds)),
    renumber: () => numberAgain(jobId, lines.lines),
    custom: () => setSort(jobId, "custom"),
    id: () => setSort(jobId, "id"),
  };
  const options = allLinesOptions(lines);
  const picked = await choose({ title: "The lines", options });
  const option = options.find(({ key }) => key === picked);
  // Nothing happens when no option was picked, or when the order picked is the one the job has
  // already.
  if (option && !option.current) await carryOut[option.key]?.();
}

const allHaveIds = ({ items }: EntityDetail) =>
  items.filter(isLiveLine).every(({ attributes }) => lineCode(attributes));

/** They may have had the same IDs already, and another one may have been typed by somebody else. */
const areNumberedAgain = (lines: readonly LineItem[]) => {
  // The IDs from before the save, kept by line, to compare with what the job's detail says
  // afterwards.
  const codes = new Map(lines.map(({ _id, attributes }) => [_id, lineCode(attributes)]));
  return ({ items }: EntityDetail) => {
    const now = items.filter(isLiveLine);
    const numbers = now.map(({ attributes }) => Number(lineCode(attributes)));
    const isOther = now.some(({ _id, attributes }) => codes.has(_id) && codes.get(_id) !== lineCode(attributes));
    // With 3 live lines, 1, 2 and 3 must each be among the IDs, in whatever order the lines come,
    // and at least one line known from before must have another ID than it had. Otherwise the
    // answer is undefined rather than false, because IDs that look unchanged don't prove that
    // nothing was saved.
    return (isOther && now.every((_line, index) => numbers.includes(index + 1))) || undefined;
  };
};

export const isSortedById = ({ attributes }: Entity): boolean => attributes?.line_sort === "id";

/**
 * After a failure, the change counts as landed when the job's own sort order agrees with the one
 * asked for.
 */
const setSort = (jobId: string, sort: "id" | "custom") =>
  save("lines:setSort", { jobId, sort }).catch(
    didItLand("entities:getDetail", { entityId: jobId }, ({ entity }) => isSortedById(entity) === (sort === "id")),
  );

/**
 * Takes the lines as they were when the menu was opened, since the check after a failed save needs
 * the old IDs.
 */
async function numberAgain(jobId: string, lines: readonly LineItem[]): Promise<void> {
  const isSure = await confirm(
    "Number every line again?",
    "Each line gets a new ID from 1, in the order they're in now. A customer who knows a line by its old ID will see the new one on the next quote.",
    "Number again",
    false,
  );
  if (isSure)
    await save("lines:number", { jobId, all: true }).catch(
      didItLand("entities:getDetail", { entityId: jobId }, areNumberedAgain(lines)),
    );
}
