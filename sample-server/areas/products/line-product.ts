/*
 * Previews, puts on and takes off the product of lines that stand on a job. The preview and the
 * real change both go through `putOnLine`, so they can't drift apart; the preview runs it inside
 * `tryOut` and compares what `whatIsOn` reads before and after. Taking a product off sets
 * everything in `NO_PRODUCT` to undefined on each line, within one change.
 */
import { shortStep } from "../../../src/records/steps";
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { getLine, linesOf, setOnLine } from "../lines/job-lines";
import { dollars } from "../lines/prices/money";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { stepsOf } from "../routes/line-steps";
import { guessFor } from "./guess";
import { putOnLine } from "./put-on-line";
import { products } from "./tables";

/** The product of a line that is on a job already. */
export const lineProductCalls = {
  "products:guessChoices": ({ productId, lineIds }, visit) => {
    const product = visit.get(products, productId);
    return { lines: lineIds.map((lineId) => guessFor(getLine(visit, lineId), product, visit)) };
  },

  // It is put on, looked at and taken back, so that what is shown is what will stand on the line.
  "products:applyPreview": ({ entityId, productId, ...chosen }, visit) =>
    visit.tryOut((records) => {
      const product = records.get(products, productId);
      // Has to be read before `putOnLine`, and `then` after it. Both readings go through
      // `records`, so that the second one sees what the trial wrote.
      const now = whatIsOn(entityId, records, visit.role.prices);
      putOnLine(records, visit, entityId, product, chosen);
      const then = whatIsOn(entityId, records, visit.role.prices);
      // Compares by name alone. Parts "Face" and "Post" that become "Face" and "Leg" give "Leg" as
      // coming and "Post" as going, while a second "Face" would show as neither.
      const isLeft = (name: string, names: string[]) => !names.includes(name);
      return {
        // biome-ignore lint/suspicious/noThenProperty: the app reads it under this name, and nobody awaits it
        steps: { now: now.steps, then: then.steps },
        parts: {
          coming: then.parts.filter((name) => isLeft(name, now.parts)),
          going: now.parts.filter((name) => isLeft(name, then.parts)),
        },
        lost: [
          ...now.done.filter((name) => isLeft(name, then.steps)).map((name) => `${name}, which is done already`),
          ...(now.price && now.price !== then.price ? [`Its price of ${now.price}, which becomes ${then.price}`] : []),
        ],
        byChart: !!product.flow?.steps?.length,
      };
    }),

  "products:applyToLine": ({ entityId, productId, ...chosen }, visit) => {
    refuseUnlessRunsJobs(visit, "to change a line's product");
    // Read ahead of the change, because its summary needs both names before the change begins.
    const product = visit.get(products, productId);
    const { name } = getLine(visit, entityId);
    return visit.change({ entityId, summary: `Made ${name} the product ${product.name}` }, (records) => ({
      resized: putOnLine(records, visit, entityId, records.get(products, productId), chosen),
    }));
  },

  "products:unlinkLines": ({ lineIds }, visit) => {
    refuseUnlessRunsJobs(visit, "to change a line's product");
    // All the lines go into one change, which is filed under the first of them and names only that
    // one.
    const [first = ""] = lineIds;
    visit.change({ entityId: first, summary: `Took the product off ${getLine(visit, first).name}` }, (records) => {
      for (const lineId of lineIds) {
        const { price_source } = getLine(records, lineId).attributes ?? {};
        // With no product left to be priced from, a price that came from it counts as typed from
        // now on. Any other source stays as it is, since spreading `false` adds nothing.
        const stays = price_source === "product" && { price_source: "typed" };
        setOnLine(records, visit.now, lineId, { ...NO_PRODUCT, ...stays });
      }
    });
  },
} satisfies Partial<Answers<typeof productsCalls>>;

/** What a line says of its product. */
const NO_PRODUCT = {
  product_id: undefined,
  from_product: undefined,
  product_name: undefined,
  product_revision: undefined,
  product_item: undefined,
  product_instance: undefined,
  variant: undefined,
  variant_label: undefined,
  flow_answers: undefined,
};

/**
 * Gives plain names in new arrays, so a reading taken earlier isn't altered by later writes. The
 * price is left undefined for whoever sees none, and also where the total is missing or 0.
 */
function whatIsOn(lineId: string, reader: Pick<Visit, "get" | "list">, withPrice?: boolean) {
  const { line_total: total } = getLine(reader, lineId).attributes ?? {};
  // The step's own members are spread last, so a `name` on the step itself would win over the
  // short name of its process.
  const steps = stepsOf(lineId, reader).map(({ step, process }) => ({ name: shortStep(process.name), ...step }));
  return {
    steps: steps.map(({ name }) => name),
    done: steps.filter(({ doneAt }) => doneAt).map(({ name }) => name),
    parts: linesOf(lineId, reader).map(({ name }) => name),
    price: withPrice && total ? dollars(total) : undefined,
  };
}
