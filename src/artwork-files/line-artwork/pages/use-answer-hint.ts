import { readNow } from "@/app-frame/reading/use-rpc";
import { isItStillOpen } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { PagesHint, PagesOrder } from "@/records/artwork-pages";
import { upTo } from "@/records/artwork-pages";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import type { ArgsOf } from "@/server-calls/all-calls";
import { counted } from "@/words/counted";
import { lineIn } from "../artwork-groups";
import { fileName } from "../artwork-words";
import type { LineArtworkView } from "../use-line-artwork";
import { doubleSidedParts, type HintAnswer, partOrders, plannedWords, sideOrders } from "./hint-words";
import { choicesAfter, piecesFrom, pieceWords } from "./mixed-pages";

type HowToPart = Omit<ArgsOf<"artworkFiles:makePartsFromPages">, "itemId" | "fileId">;

/** Asks on, and turns the answer about a file's pages into the one call that carries it out. */
export function useAnswerHint(hint: PagesHint, { jobId, lineId: itemId }: LineArtworkView) {
  const choose = useChooser();
  const { kind, fileId, pages } = hint;
  const name = fileName({ name: hint.fileName });
  const about = { itemId, fileId };

  /** Once it is answered, the server asks no more: parts that were made after all mustn't be made again. */
  const isItAsked = isItStillOpen(
    "artworkFiles:forProject",
    { projectId: jobId },
    ({ items }) => lineIn(items, itemId)?.pagesHint?.fileId === fileId,
  );

  const chooseOrder = async <Choice extends { label: string; subtitle?: string }>(title: string, orders: Choice[]) => {
    const options = orders.map(({ label, subtitle }, index) => ({ key: String(index), label, subtitle }));
    const picked = await choose({ title, options });
    return picked === null ? undefined : orders[Number(picked)];
  };

  const makeParts = (how: HowToPart) => save("artworkFiles:makePartsFromPages", { ...about, ...how }).catch(isItAsked);

  /** @param order Of fronts and backs; without one each page is a part. */
  async function partsAsPlanned(order?: PagesOrder): Promise<void> {
    const how = order && { sided: "double" as const, order };
    const plan = await readNow("artworkFiles:pagesPlan", { ...about, ...how });
    const planned = fileName({ name: plan.fileName });
    const count = order ? plan.parts.length : plan.pages;
    const what = order
      ? `One for each front and back of "${planned}", and the line is marked double sided.`
      : `One for each page of "${planned}", each with its page as its artwork.`;
    const isSure = await confirm(
      order ? `Make ${count} double-sided parts?` : `Make ${count} parts?`,
      `${what} The line keeps its steps and its price.\n\n${plan.parts.map(plannedWords).join("\n")}`,
      `Make ${count} parts`,
      false,
    );
    if (isSure) await makeParts({ ...how });
  }

  async function partsWithBacks(): Promise<void> {
    const parts = doubleSidedParts(pages);
    const title = `${parts} double-sided parts: how do the pages go?`;
    const order = (await chooseOrder(title, partOrders(parts)))?.order;
    if (order) await partsAsPlanned(order);
  }

  async function doubleSided(): Promise<void> {
    if (kind === "make_parts" && pages > 2) return partsWithBacks();
    const parts = kind === "mismatch" ? hint.parts : 1;
    const title = parts > 1 ? "Each part double sided: how do the pages go?" : "Is it double sided?";
    const picked = await chooseOrder(title, sideOrders(parts));
    if (!picked) return;
    const { order, backFirst } = picked;
    await save("artworkFiles:setFrontAndBack", { ...about, order, backFirst }).catch(isItAsked);
  }

  async function mixParts(): Promise<void> {
    const answers: string[] = [];
    for (const page of upTo(pages)) {
      const picked = await choose({ title: `What's page ${page} of ${pages}?`, options: choicesAfter(answers) });
      if (picked === null) return;
      answers.push(picked);
    }
    const pieces = piecesFrom(answers);
    if (!pieces.length) return;
    const make = `Make ${counted(pieces.length, "part")}`;
    const isSure = await confirm(
      `${make}?`,
      `From "${name}". The line keeps its steps and its price. Rename the parts after on the line.\n\n${pieces.map(pieceWords).join("\n")}`,
      make,
      false,
    );
    if (isSure) await makeParts({ sided: "mixed", pieces });
  }

  async function pickOnePage(): Promise<void> {
    const picked = await choose({
      title: `Which page of "${name}" is this line? The other pages are left out of the print file`,
      options: upTo(pages).map((page) => ({ key: String(page), label: `Page ${page}` })),
    });
    if (picked === null) return;
    await save("artworkFiles:setLinePage", { ...about, page: Number(picked) }).catch(isItAsked);
  }

  const answers: Record<HintAnswer | "not now", () => Promise<unknown>> = {
    double: doubleSided,
    parts: partsAsPlanned,
    mix: mixParts,
    "one page": pickOnePage,
    "not now": () => save("artworkFiles:dismissPagesHint", about).catch(isItAsked),
  };
  return (answer: keyof typeof answers) => answers[answer]();
}
