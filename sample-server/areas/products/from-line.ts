/*
 * Makes a new product out of a line on a job. The preview shows what the product could keep of the
 * line and which similar lines could be tied to it. Saving then builds the product with
 * `productFrom`, stores it and ties the chosen lines to it, all in one change. The line it is made
 * from only gets its links written, while the other lines go through `putOnLine`.
 */
import type { ProductFromLine } from "../../../src/records/line-products";
import { isCancelled, isSided, lineAttributes, pieces, SIDED_WORDS } from "../../../src/records/lines";
import type { ProductPart } from "../../../src/records/products";
import { shortStep } from "../../../src/records/steps";
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { fold, isNear } from "../../engine/search";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { getLine, linesOf, type StoredLine, setOnLine } from "../lines/job-lines";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { stepsOf } from "../routes/line-steps";
import { productOf } from "./differences";
import { putOnLine } from "./put-on-line";
import type { FlowStep, Makes, StoredProduct } from "./rows";
import { products, productsOffered } from "./tables";

/** Making a product of a line. */
export const fromLineCalls = {
  "products:fromLinePreview": ({ lineId }, visit) => {
    const found = visit.see(entities, lineId);
    // Tested before `getLine`, so a line that is gone or archived gives an empty preview.
    if (!found || found.status === "archived") return null;
    const line = getLine(visit, lineId);
    const { sided, material, specification, unit_price } = lineAttributes(line);
    const current = productOf(line, visit);
    return {
      lineId,
      lineName: line.name,
      name: line.name,
      nameTaken: isTaken(line.name, visit),
      size: sizeWords(line),
      sides: isSided(sided) ? SIDED_WORDS[sided] : undefined,
      material,
      parts: linesOf(lineId, visit).map((part) => ({
        name: part.name,
        size: sizeWords(part),
        steps: stepNames(part, visit),
      })),
      steps: stepNames(line, visit),
      description: specification,
      price: unit_price,
      current: current ? { name: current.name } : undefined,
      others: linesLike(line, visit),
      mayMake: visit.role.runJobs === true,
    };
  },

  "products:makeFromLine": ({ lineId, name: typed, bring, link }, visit) => {
    // `mayMake` in the preview only informs the app; this is where the role is enforced.
    refuseUnlessRunsJobs(visit, "to make products");
    const name = typed.trim();
    if (!name) throw new Refusal(422, "The product needs a name.");
    if (isTaken(name, visit)) throw new Refusal(422, `There's already a product called ${name}.`);
    const { name: lineName } = getLine(visit, lineId);
    const summary = `Made the product ${name} from ${lineName}`;
    return visit.change({ entityId: lineId, summary, kind: "created" }, (records) => {
      const line = getLine(records, lineId);
      // The keys are given out once, before the product exists, because its parts, their steps and
      // the `product_part` on each part's line all have to carry the same ones.
      const parts = keyed(linesOf(lineId, records));
      // A fact that `bring` doesn't mention is kept; only an explicit false leaves it out.
      const product = records.add(products, {
        ...productFrom(line, parts, (fact) => bring[fact] !== false, records),
        name,
      });
      if (link.includes(lineId)) {
        // The choices of an earlier product are cleared and the new link written in one go.
        // Otherwise the line would name the new product beside a variant that belongs to the old
        // one.
        setOnLine(records, visit.now, lineId, { ...NOTHING_CHOSEN, ...linkTo(product) });
        for (const { key, part } of parts) setOnLine(records, visit.now, part._id, { product_part: key });
      }
      // The line itself was dealt with above, so it is passed over here. The others get the
      // product without any options chosen.
      for (const id of link) if (id !== lineId) putOnLine(records, visit, id, product, {});
      return { productId: product._id, productName: name, linkedIds: link, failed: [] };
    });
  },
} satisfies Partial<Answers<typeof productsCalls>>;

/**
 * Names are compared after `fold`, and only with the products that `productsOffered` gives.
 */
const isTaken = (name: string, visit: Pick<Visit, "list">): boolean =>
  productsOffered(visit).some((product) => fold(product.name) === fold(name));

/**
 * One known measure is enough: a width of 600 alone reads "600 × ? mm". With neither there is no
 * size to show.
 */
const sizeWords = ({ attributes: { width_mm, height_mm } = {} }: StoredLine): string | undefined =>
  width_mm || height_mm ? `${width_mm ?? "?"} × ${height_mm ?? "?"} mm` : undefined;

const stepNames = ({ _id }: StoredLine, reader: Pick<Visit, "list">): string[] =>
  stepsOf(_id, reader).map(({ process }) => shortStep(process.name));

/** The other lines of the job that are called much the same, and are no product yet. */
const linesLike = ({ _id, name, parentId = "" }: StoredLine, visit: Visit): ProductFromLine["others"] =>
  linesOf(parentId, visit)
    .filter((line) => line._id !== _id && !isCancelled(line) && !productOf(line, visit) && isNear(line.name, name))
    .map((line) => ({ id: line._id, name: line.name, quantity: pieces(line), size: sizeWords(line) }));

interface KeyedPart {
  key: string;
  part: StoredLine;
}

/**
 * Keys follow the order of the parts and count from one: part-1, part-2.
 */
const keyed = (parts: StoredLine[]): KeyedPart[] => parts.map((part, index) => ({ key: `part-${index + 1}`, part }));

/** What a product keeps of a line; `keeps` tells of each fact whether it does. */
function productFrom(
  line: StoredLine,
  parts: KeyedPart[],
  keeps: (fact: string) => boolean,
  records: Writer,
): Omit<StoredProduct, "_id" | "name"> {
  const { width_mm, height_mm, sided, material, material_type_id, material_options, specification, unit_price } =
    lineAttributes(line);
  // Spreading false adds nothing, so a fact that isn't kept leaves no key behind in `makes`.
  const makes: Makes = {
    ...(keeps("size") && { width_mm, height_mm }),
    ...(keeps("sides") && { sided }),
    ...(keeps("material") && { material, material_type_id, material_options }),
  };
  // Without the parts, their steps go as well, since the list below is built from `made`.
  const made = keeps("parts") ? parts : [];
  // The line's own steps come first, then those of each part. Step keys come from positions and
  // can repeat between the line and its parts, so a part's are prefixed: step-2 of part-1 becomes
  // part-1-step-2.
  const steps = [
    ...flowOf(line, records),
    ...made.flatMap(({ key, part }) =>
      flowOf(part, records).map((step) => ({ ...step, part: key, key: `${key}-${step.key}` })),
    ),
  ];
  // Steps that aren't kept are stored as undefined and not as an empty list, so the product can be
  // told apart from one whose line had no steps.
  return {
    description: keeps("description") ? specification : undefined,
    price: keeps("price") ? unit_price : undefined,
    parts: made.map(({ key, part }) => ({ key, ...partFrom(part, pieces(line)) })),
    items: [],
    flow: { makes, steps: keeps("steps") ? steps : undefined },
    revision: 1,
  };
}

/**
 * The quantity is turned into a number for one piece of the line: 8 posts on a line of 4 become 2.
 * A part without a quantity counts as one for each piece.
 */
const partFrom = ({ name, attributes = {}, notes }: StoredLine, lines: number): Omit<ProductPart, "key"> => ({
  name,
  quantity: (attributes.quantity ?? lines) / lines,
  width_mm: attributes.width_mm,
  height_mm: attributes.height_mm,
  material: attributes.material,
  notes,
});

/**
 * Only the process and its materials are taken over; who ticked a step, and when it is planned,
 * stays with the job.
 */
const flowOf = ({ _id }: StoredLine, records: Writer): FlowStep[] =>
  stepsOf(_id, records).map(({ step }) => ({
    key: `step-${step.position}`,
    processId: step.processId,
    materials: step.materials,
  }));

/**
 * The revision is noted so that `isBehind` can later tell that the product has moved on since.
 */
const linkTo = ({ _id, name, revision }: StoredProduct) => ({
  product_id: _id,
  product_name: name,
  product_revision: revision,
});

/** What a line said of the product that it was before. */
const NOTHING_CHOSEN = {
  from_product: null,
  product_item: null,
  product_instance: null,
  variant: null,
  variant_label: null,
  flow_answers: null,
};
