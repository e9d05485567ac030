import type { MaterialType, SupplierItem } from "@/records/materials";
import type { PurchaseOrder } from "@/records/purchases";
import { type ChooserOption, type ChooserRequest, fromTyped } from "@/screen-kit/choosing/chooser";
import { money } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** A line as it is typed, with what it takes from a picked item. */
export interface OrderLineDraft {
  description: string;
  quantity: string;
  unitCost: string;
  code?: string;
  unit?: string;
  materialTypeId?: string;
  supplierItemId?: string;
}

export const BLANK_LINE: OrderLineDraft = { description: "", quantity: "1", unitCost: "" };

/** Whoever types other words orders something else; its unit and cost may still do. */
export const retyped = (draft: OrderLineDraft, description: string): OrderLineDraft => ({
  ...draft,
  description,
  code: undefined,
  materialTypeId: undefined,
  supplierItemId: undefined,
});

interface Choice {
  type: MaterialType;
  item: SupplierItem;
}

const comparable = (name = "") => name.trim().toLowerCase();

/** Everything that can be ordered, the items of the order's own supplier first. */
function choicesFor(types: readonly MaterialType[], { supplierId, supplierName }: PurchaseOrder): Choice[] {
  const isTheirs = ({ item }: Choice) =>
    (supplierId !== undefined && item.supplierId === supplierId) ||
    comparable(item.supplierName) === comparable(supplierName);
  const all = types
    .filter(({ archived }) => !archived)
    .flatMap((type) => (type.items ?? []).filter(({ archived }) => !archived).map((item) => ({ type, item })));
  return [...all.filter(isTheirs), ...all.filter((choice) => !isTheirs(choice))];
}

const optionOf = ({ type, item }: Choice): ChooserOption => ({
  key: item._id,
  label: item.description,
  subtitle: joined([item.supplierName, item.code, item.costEach && `${money(item.costEach, true)} each`, type.name]),
  keywords: [type.name, item.code ?? ""],
});

/** Has the user pick or type what a line is for. Nothing when they back out. */
export async function pickItem(
  draft: OrderLineDraft,
  order: PurchaseOrder,
  readTypes: () => Promise<readonly MaterialType[]>,
  choose: (request: ChooserRequest) => Promise<string | null>,
): Promise<OrderLineDraft | undefined> {
  let choices: Choice[] = [];
  const options = async () => {
    choices = choicesFor(await readTypes(), order);
    return choices.map(optionOf);
  };
  const key = await choose({
    title: "What are you ordering?",
    placeholder: "Description, code or material",
    options: [],
    reading: { words: "Loading the supplier items…", options },
    typed: (words) => `Use “${words}” as written`,
    empty: "No supplier items yet. Type what you're ordering.",
  });
  const typed = fromTyped(key);
  if (typed !== null) return { ...BLANK_LINE, description: typed, quantity: draft.quantity };
  const picked = choices.find(({ item }) => item._id === key);
  if (!picked) return undefined;
  const { type, item } = picked;
  return {
    description: item.description,
    quantity: draft.quantity,
    unitCost: item.costEach === undefined ? "" : String(item.costEach),
    code: item.code,
    unit: item.unit,
    materialTypeId: type._id,
    supplierItemId: item._id,
  };
}
