import type { IconName } from "@/platform/icon-name";
import type { PagesHint, PagesOrder, PlannedPart } from "@/records/artwork-pages";
import { size } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

export function hintQuestion({ kind, pages, parts, doubleSided }: PagesHint): string {
  if (kind === "make_parts")
    return doubleSided
      ? `This file has ${pages} pages. Is it double sided, a part for each page, or one page?`
      : `This file has ${pages} pages. A part for each page, or just one page?`;
  const fits = `${pages} pages, ${counted(parts, "part")}.`;
  if (!doubleSided) return fits;
  return `${fits} ${parts > 1 ? "Is each part double sided?" : "Is it double sided?"}`;
}

export type HintAnswer = "double" | "parts" | "mix" | "one page";

interface HintChoice {
  key: HintAnswer;
  icon: IconName;
  title: string;
  detail: string;
}

/** What the pages of a file can be, each choice with what comes of it. */
export function hintChoices({ kind, pages, parts, doubleSided }: PagesHint): HintChoice[] {
  const makesParts = kind === "make_parts";
  const choices: HintChoice[] = [];
  if (doubleSided)
    choices.push({
      key: "double",
      icon: "copy-outline",
      title: "Double sided",
      detail: makesParts
        ? detailOfDouble(pages)
        : `${parts > 1 ? "Each part" : "It"} gets a front and a back from the pages.`,
    });
  if (!makesParts) return choices;
  choices.push({
    key: "parts",
    icon: "albums-outline",
    title: `Make ${pages} parts`,
    detail: "Each page printed, approved and fitted as its own piece.",
  });
  if (pages > 2)
    choices.push({
      key: "mix",
      icon: "shuffle-outline",
      title: "A mix",
      detail: "Some pages a front and back, others a piece each.",
    });
  choices.push({
    key: "one page",
    icon: "document-outline",
    title: "Use one page",
    detail: "Pick the page to print. The rest stays out of the print file.",
  });
  return choices;
}

/** How many pieces double-sided pages make. The last page of an odd number has no back. */
export const doubleSidedParts = (pages: number): number => Math.ceil(pages / 2);

function detailOfDouble(pages: number): string {
  if (pages === 2) return "Page 1 on the front, page 2 on the back.";
  const last = pages % 2 ? ", but the last with a front alone" : "";
  return `${doubleSidedParts(pages)} parts, each with a front and a back${last}.`;
}

interface OrderChoice {
  label: string;
  subtitle?: string;
  order: PagesOrder;
  backFirst: boolean;
}

/** How the pages of double-sided parts can follow each other, fronts first. */
export const partOrders = (parts: number): OrderChoice[] => [
  {
    label: "Each part: front, then back",
    subtitle: "Pages 1 and 2 are the first part's",
    order: "front_back",
    backFirst: false,
  },
  {
    label: "All the fronts, then all the backs",
    subtitle: `Pages 1 to ${parts} are the fronts`,
    order: "fronts_then_backs",
    backFirst: false,
  },
];

/** The same with the backs first, too; or the two ways of a line that is one piece. */
export function sideOrders(parts: number): OrderChoice[] {
  if (parts > 1)
    return [
      ...partOrders(parts),
      { label: "Each part: back, then front", order: "front_back", backFirst: true },
      { label: "All the backs, then all the fronts", order: "fronts_then_backs", backFirst: true },
    ];
  const subtitle = "Marks the line double sided, printed on both sides";
  return [
    { label: "Page 1 is the front, page 2 the back", subtitle, order: "front_back", backFirst: false },
    { label: "Page 2 is the front, page 1 the back", subtitle, order: "front_back", backFirst: true },
  ];
}

/** "Pages 1 and 2: 03 Beach sign 1, 600 × 450 mm" */
export function plannedWords({ page, back, code, name, width_mm, height_mm }: PlannedPart): string {
  const pages = back ? `Pages ${page} and ${back}` : `Page ${page}`;
  const what = joined([code, name], " ");
  return `${pages}: ${joined([what, width_mm && height_mm && size(width_mm, height_mm)], ", ")}`;
}
