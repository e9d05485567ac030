import { priceWasTyped } from "../../../src/records/line-prices";
import type { ResizedPart } from "../../../src/records/line-products";
import { type LineAttributes, pieces } from "../../../src/records/lines";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { beginAiPrice } from "../ai-prices/work";
import { removeLine } from "../lines/adding";
import { getLine, linesOf, type StoredLine, setOnLine } from "../lines/job-lines";
import { priceLine } from "../lines/prices/price-lines";
import { usualLevelId } from "../price-variants/answers";
import { type WantedStep, writeSteps } from "../routes/edit-steps";
import { stepsOf } from "../routes/line-steps";
import { addPlanned } from "./adding";
import { sizeWords } from "./differences";
import type { Chosen } from "./makes";
import { type PlannedLine, plannedLines } from "./planned-lines";
import type { StoredProduct } from "./rows";
import { chosenSize, hasSize } from "./sizes";

/**
 * Makes a line a product: its name, how many, the size measured for it and a typed price stay. Tells of the boards whose
 * approved proof no longer fits.
 */
export function putOnLine(
  records: Writer,
  visit: Visit,
  lineId: string,
  product: StoredProduct,
  chosen: Chosen,
): ResizedPart[] {
  const line = getLine(records, lineId);
  const { attributes: old = {} } = line;
  const [planned] = plannedLines(product, { ...chosen, quantity: pieces(line), line: old }, records);
  if (!planned || product.items?.length) throw new Refusal(422, "A kit is put on from the website.");
  const isApproved = stepsOf(lineId, records).some(({ step, process }) => process.type === "print_file" && step.doneAt);

  const { specification, install_notes, notes_for, ...taken } = planned.attributes;
  // What it has from this product wasn't measured, and follows another choice.
  const isSame = old.product_id === product._id;
  const keepsSize = old.width_mm && old.height_mm && !(isSame && hasSize(chosenSize(product, old.variant) ?? {}, old));
  setOnLine(records, visit.now, lineId, {
    specification,
    install_notes,
    notes_for,
    ...old,
    ...taken,
    ...(keepsSize && { width_mm: old.width_mm, height_mm: old.height_mm }),
    product_instance: {
      priceVariantId: isSame
        ? old.product_instance?.priceVariantId
        : usualLevelId(product, line.parentId ?? "", records),
      // The size measured for this job is nothing to save to the product.
      measured: keepsSize ? sizeWords(old) : undefined,
    },
    from_product: undefined,
    fill_skip: undefined,
  });
  const resized = [
    ...resizedFrom(line, getLine(records, lineId)),
    ...changeParts(records, visit, lineId, planned.parts),
  ];
  writeSteps(records, visit, lineId, withOldSteps(lineId, planned.steps, records));
  const now = getLine(records, lineId);
  if (!priceWasTyped(old) && priceLine(records, visit, now) === undefined) beginAiPrice(records, visit, now);
  return isApproved ? resized : [];
}

/** The parts of a product that the line was before go; those that somebody added to the line stay. */
function changeParts(records: Writer, visit: Visit, lineId: string, planned: PlannedLine[]): ResizedPart[] {
  const old = linesOf(lineId, records);
  const isFor = (part: StoredLine, { name, attributes }: PlannedLine) =>
    part.attributes?.product_part ? part.attributes.product_part === attributes.product_part : part.name === name;
  for (const part of old)
    if (part.attributes?.product_part && !planned.some((one) => isFor(part, one))) removeLine(records, part._id);
  return planned.flatMap((one) => {
    const part = old.find((other) => isFor(other, one));
    if (!part) {
      addPlanned(records, visit, lineId, one);
      return [];
    }
    setOnLine(records, visit.now, part._id, one.attributes);
    return resizedFrom(part, getLine(records, part._id));
  });
}

const sizeOf = ({ width_mm, height_mm }: LineAttributes = {}) => `${width_mm ?? "?"} × ${height_mm ?? "?"}`;

function resizedFrom({ name, attributes }: StoredLine, now: StoredLine): ResizedPart[] {
  const [from, to] = [sizeOf(attributes), sizeOf(now.attributes)];
  return from === to || !attributes?.width_mm ? [] : [{ part: name, from, to }];
}

/** A step that the line has already keeps what has been done of it. A product without steps doesn't say how it's made. */
const withOldSteps = (lineId: string, wanted: WantedStep[], records: Writer): WantedStep[] => {
  const old = stepsOf(lineId, records).map(({ step }) => step);
  if (!wanted.length) return old;
  return wanted.map((step) => ({ ...old.find(({ processId }) => processId === step.processId), ...step }));
};
