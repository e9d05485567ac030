import type { PagedFile, PageMap, PageSlot } from "@/records/artwork-pages";
import { upTo } from "@/records/artwork-pages";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { capitalised } from "@/words/capitalised";
import { joined } from "@/words/joined";
import { sideWord } from "../artwork-words";

type Parts = PageMap["parts"];
/** What a page can be, whichever page it is. */
type Target = Omit<PageSlot, "page">;

/** "Sign A · copy 2 · back", "Front", "The whole line" */
export function slotWords({ part, copy, side }: Target, parts: Parts): string {
  const whole = copy || side ? "" : "The whole line";
  const what = part ? parts.find(({ id }) => id === part)?.name || "A part" : whole;
  return capitalised(joined([what, copy && `copy ${copy}`, side && sideWord(side)]));
}

export const slotsOfPage = ({ slots = [] }: Pick<PagedFile, "slots">, page: number): PageSlot[] =>
  slots.filter((slot) => slot.page === page);

export const pageIs = (file: PagedFile, page: number, parts: Parts): string =>
  slotsOfPage(file, page)
    .map((slot) => slotWords(slot, parts))
    .join(", ") || "Not used";

/** What the customer said of a page of a proof. */
export function answerOf({ approved, answers }: PagedFile, page: number): "approved" | "changes" | undefined {
  const { approved: isApproved, changes } = answers?.[page] ?? {};
  if (approved || isApproved) return "approved";
  return changes ? "changes" : undefined;
}

export const NOT_USED = "none";
/** More than anybody picks from a list. */
const MOST_COPIES = 60;

/** Everything that a page of a file can be: part by part, copy by copy, side by side. */
export function targetsFor({ parts, double, quantity = 1 }: PageMap, { pages }: PagedFile): Target[] {
  const sides = double ? ["a", "b"] : [undefined];
  const isForCopies = quantity > 1 && pages > Math.max(parts.length, 1) * sides.length;
  const copies = isForCopies ? upTo(Math.min(quantity, MOST_COPIES)) : [undefined];
  return [...parts.map(({ id }) => id), undefined].flatMap((part) =>
    copies.flatMap((copy) => sides.map((side) => ({ part, copy, side }))),
  );
}

export const targetChoices = (targets: readonly Target[], parts: Parts): ChooserOption[] => [
  ...targets.map((target, index) => ({ key: String(index), label: slotWords(target, parts) })),
  { key: NOT_USED, label: "Not used" },
];

/** A file's pages with one of them as picked, or not used at all. The other pages keep their places. */
export const withPage = ({ slots = [] }: PagedFile, page: number, target?: Target): PageSlot[] =>
  [...slots.filter((slot) => slot.page !== page), ...(target ? [{ page, ...target }] : [])].sort(
    (one, other) => one.page - other.page,
  );

/** Whether two lists say the same of every page; the server may leave out what is nothing. */
export const sameSlots = (one: readonly PageSlot[] = [], other: readonly PageSlot[] = []): boolean => {
  const said = (slots: readonly PageSlot[]) =>
    slots
      .map(({ page, part, copy, side }) => [page, part, copy, side].map((value) => value ?? "").join("|"))
      .sort()
      .join();
  return said(one) === said(other);
};
