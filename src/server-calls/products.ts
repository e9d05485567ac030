import type {
  AppliedLines,
  ApplyPreview,
  LineProductGuess,
  LineToApply,
  MadeFromLine,
  PriceForProduct,
  ProductChanges,
  ProductFromLine,
  ResizedPart,
  SaveToProductPreview,
  SaveToProductResult,
} from "@/records/line-products";
import type {
  FlowAnswers,
  KitItem,
  Product,
  ProductFlow,
  ProductOption,
  ProductPart,
  ProductQuestion,
  ProductVariant,
  VolumeDiscount,
} from "@/records/products";
import { answers, asItCame, listOf, mutation, nullable, number, oneOf, optional, query, record, text } from "./call";

/** A part of a product that is being added, as it was changed on the way. */
export interface PartToAdd {
  key: string;
  /** How many in each. */
  quantity?: number;
  width_mm?: number;
  height_mm?: number;
  /** It stays off the job. */
  skip: boolean;
}

const variant = record<ProductVariant>();
const flowAnswers = record<FlowAnswers>();

/** What is added to a job, and how. */
const toAdd = {
  jobId: text,
  productId: text,
  parts: listOf(record<PartToAdd>()),
  answers: optional(flowAnswers),
  /** The items of a kit that stay off the job, by their keys. */
  excludeItems: optional(listOf(text)),
  /** Null for the standard price; left out, the job's customer decides. */
  priceVariantId: optional(nullable(text)),
};

/** What the business makes again and again. */
export const productsCalls = {
  /** With a folder of null, those in none. `nextCursor` is there while more rows are. */
  "products:list": query(
    { text: optional(text), folder: optional(nullable(text)), limit: number },
    answers<{ rows: Product[]; nextCursor?: string }>(),
  ),
  "products:get": query({ productId: text }, answers<Product | null>()),
  /** Changes what is named; makes a new one without a `productId`. Answers its id. */
  "products:save": mutation(
    {
      productId: optional(text),
      name: optional(nullable(text)),
      description: optional(nullable(text)),
      price: optional(nullable(number)),
      priceVariants: optional(listOf(record<{ name?: string; amount?: number; partyIds: string[] }>())),
      options: optional(listOf(asItCame<ProductOption>())),
      parts: optional(listOf(asItCame<ProductPart>())),
      items: optional(listOf(asItCame<KitItem>())),
      flow: optional(asItCame<ProductFlow>()),
      volumeDiscounts: optional(listOf(asItCame<VolumeDiscount>())),
    },
    answers<string>(),
  ),
  "products:archive": mutation({ productId: text }),

  /** What is asked about how it is made, and the names of the steps that it comes to. */
  "products:questions": query(
    { productId: text, variant, answers: flowAnswers },
    answers<{ questions: ProductQuestion[]; madeAs: string[] }>(),
  ),
  /** What adding it would come to; no total for those who may not see prices, or when there is none. */
  "products:priceToAdd": query(
    { ...toAdd, variant, quantity: number },
    answers<{ total?: number | null; lineName?: string }>(),
  ),
  /** One line with its parts; of a kit a group, with a line for each item. `total` is a typed price. */
  "products:addToJob": mutation({
    ...toAdd,
    name: optional(text),
    quantity: optional(number),
    total: optional(number),
    variant: optional(variant),
  }),
  /** Adds a part to a line; refused without a name. */
  "products:addPart": mutation({ itemId: text, name: nullable(text) }),

  /** Chooses a product's options for lines, as far as they tell. */
  "products:guessChoices": mutation(
    { productId: text, lineIds: listOf(text) },
    answers<{ lines: LineProductGuess[] }>(),
  ),
  "products:applyPreview": query(
    { entityId: text, productId: text, variant, answers: optional(flowAnswers) },
    answers<ApplyPreview>(),
  ),
  "products:applyToLine": mutation(
    { entityId: text, productId: text, variant: optional(variant), answers: optional(flowAnswers) },
    answers<{ resized?: ResizedPart[] }>(),
  ),
  /** The lines stay as they are, and are no product any more. */
  "products:unlinkLines": mutation({ lineIds: listOf(text) }),

  /** Looks for the product that each line is; `asked` is false when nobody could be asked. */
  "products:suggestForLines": mutation(
    { lineIds: listOf(text) },
    answers<{ asked: boolean; lines: LineProductGuess[] }>(),
  ),
  "products:applyToLines": mutation({ lines: listOf(record<LineToApply>()) }, answers<AppliedLines>()),

  /** The job's lines whose product has changed since. */
  "products:linesBehind": query({ jobId: text }, answers<{ lines: { lineId: string }[] }>()),
  "products:lineChanges": query({ entityId: text }, answers<ProductChanges>()),
  /** Brings lines up to date with their product. */
  "products:updateLines": mutation({ lineIds: listOf(text) }, answers<{ updated: number }>()),

  /** The job's lines that differ from their product. */
  "products:linesDiffering": query({ jobId: text }, answers<{ lines: { lineId: string; productName: string }[] }>()),
  /** Nothing when the line is made from no product. */
  "products:saveToProductPreview": query({ lineId: text }, answers<SaveToProductPreview | null>()),
  /** `others` says what happens to the lines made from it that are still being quoted. */
  "products:saveLineToProduct": mutation(
    { lineId: text, keys: listOf(text), others: oneOf("leave", "update") },
    answers<SaveToProductResult>(),
  ),
  /** Nothing when the line's price is no matter for its product. */
  "products:linePriceSave": query({ lineId: text }, answers<PriceForProduct | null>()),
  "products:savePriceFromLine": mutation({ lineId: text }),

  "products:fromLinePreview": query({ lineId: text }, answers<ProductFromLine | null>()),
  /** `bring` names what the product doesn't keep; `link` are the lines that become it. */
  "products:makeFromLine": mutation(
    { lineId: text, name: text, bring: record<Record<string, false>>(), link: listOf(text) },
    answers<MadeFromLine>(),
  ),
};
