/*
 * Works out the lines, steps and parts that a product would become on a job, and writes nothing:
 * it only reads through `list`. The variant is resolved once, then `planned` builds each line and
 * `plannedPart` each of its parts, with the steps taken from the product's flow. A plain product
 * gives one line, a kit one for each item that isn't excluded. Quantities multiply on the way
 * down.
 */
import type { LineAttributes } from "../../../src/records/lines";
import { nameOnJob, resolve, sizedAs } from "../../../src/records/product-choices";
import { isKit, type KitItem, type ProductPart } from "../../../src/records/products";
import type { PartToAdd } from "../../../src/server-calls/products";
import { filled } from "../../engine/filled";
import type { Visit } from "../../engine/store";
import { allMaterials } from "../material-types/with-items";
import type { WantedStep } from "../routes/edit-steps";
import { ownStep } from "../routes/line-material";
import { type Chosen, flowFor, madeOfWords, makesOf, stepsFrom } from "./makes";
import type { StoredProduct } from "./rows";

/** A line or part that a product makes, before it is on a job. */
export interface PlannedLine {
  name: string;
  notes?: string;
  attributes: LineAttributes;
  steps: WantedStep[];
  parts: PlannedLine[];
}

/** How a product is to go on a job. */
export interface Wanted extends Chosen {
  quantity?: number;
  /** What was changed on its parts, by their keys. */
  parts?: PartToAdd[];
  /**
   * Keys of kit items. They have no effect on a product that isn't a kit.
   */
  excludeItems?: string[];
  /** What the line that becomes it says already. */
  line?: LineAttributes;
}

/** The lines that a product makes: one, or one for each item of a kit. */
export function plannedLines(product: StoredProduct, wanted: Wanted, reader: Pick<Visit, "list">): PlannedLine[] {
  const { quantity = 1, parts: changes = [], excludeItems = [], variant, answers, line } = wanted;
  const { label, parts, items } = resolve(product, variant);
  const types = allMaterials(reader);

  const planned = (name: string, count: number, made: ProductPart[], item?: KitItem): PlannedLine => {
    const makes = makesOf(product, { variant, answers, itemKey: item?.key }, reader);
    // What the product makes wins over what the line says, and the line fills in what the product
    // doesn't name. This is used for the steps only; the attributes below take `makes` alone.
    const own = { ...line, ...makes };
    // Without a `partKey` these are the steps of the line itself. Parts are printed on the sides
    // of their line, so `own.sided` goes to both.
    const stepsOf = (partKey?: string) =>
      stepsFrom(flowFor(product, reader, { itemKey: item?.key, partKey }), answers, own.sided, reader);
    const steps = stepsOf();
    const said = notesFrom({ note: product.note, notes_for: product.notesFor }, item);
    return {
      name,
      notes: said.notes,
      attributes: {
        quantity: count,
        ...makes,
        ...said.attributes,
        specification: item ? undefined : (product.description ?? undefined),
        product_id: product._id,
        product_name: product.name,
        product_revision: product.revision,
        product_item: item?.key,
        variant: label ? variant : undefined,
        variant_label: label,
        flow_answers: answers,
      },
      steps: steps.map((step) => ownStep(step, steps, own)),
      parts: withSizes(made).flatMap((part) => {
        // Sizes were worked out from the full list of parts before this, so skipping one takes
        // nothing from the size of another. `given` drops null and undefined, so a change that
        // leaves a member empty doesn't wipe the product's own value.
        const { skip, ...change } = changes.find(({ key }) => key === part.key) ?? {};
        return skip ? [] : plannedPart({ ...part, ...given(change) }, count, stepsOf(part.key));
      }),
    };
  };

  // `lines` is the quantity of the line that holds the part. For 2 of a kit with 3 of an item, the
  // line's quantity is 6, and a part of which each item has 4 gets 24.
  const plannedPart = (planned: ProductPart, lines: number, steps: WantedStep[]): PlannedLine => {
    const part = filled(planned);
    const said = notesFrom({ note: part.notes }, part);
    return {
      name: part.name,
      notes: said.notes,
      attributes: {
        item_type: "part",
        quantity: (part.quantity ?? 1) * lines,
        width_mm: part.width_mm,
        height_mm: part.height_mm,
        sided: steps.find(({ sided }) => sided)?.sided,
        ...madeOfWords(part.material, types),
        ...said.attributes,
        product_part: part.key,
      },
      steps,
      parts: [],
    };
  };

  if (!isKit(product)) return [planned(nameOnJob(product.name, label), quantity, parts)];
  return items
    .filter(({ key }) => !excludeItems.includes(key))
    .map((item) => planned(item.name, (item.quantity ?? 1) * quantity, item.parts, item));
}

const withSizes = (parts: ProductPart[]): ProductPart[] =>
  parts.map((part) => {
    const { width_mm, height_mm } = sizedAs(part, parts);
    return { ...part, width_mm, height_mm };
  });

/** The members that say something. */
const given = <T extends object>(members: T): Partial<T> =>
  Object.fromEntries(Object.entries(members).filter(([, value]) => value != null)) as Partial<T>;

/** What a product says to everyone, and to some roles; the installers' note has a place of its own on a line. */
function notesFrom(...said: (Pick<KitItem, "note" | "notes_for"> | undefined)[]) {
  // Later notes win for the same role. If the product says install "A" and print "B", and the item
  // says install "C", then `install_notes` is "C" and `notes_for` holds only print "B".
  const { install, ...others } = Object.assign({}, ...said.map((one) => one?.notes_for)) as Record<string, string>;
  return {
    notes: said.flatMap((one) => one?.note?.trim() || []).join("\n") || undefined,
    attributes: { install_notes: install, notes_for: Object.keys(others).length ? others : undefined },
  };
}
