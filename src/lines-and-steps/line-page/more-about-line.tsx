import { useRole } from "@/app-frame/roles";
import { lineAttributes } from "@/records/lines";
import { moneyKeys } from "@/records/money-keys";
import { MoreDetails } from "@/screen-kit/more-details";
import { mayPrice } from "../line-editor/line-changes";
import type { LineView } from "../line-records/line-view";

/** What the page shows in fields and sections of its own, and what the server alone keeps on a line. */
const EDITOR_KEYS = [
  ...["item_code", "quantity", "width_mm", "height_mm"],
  ...["material", "material_key", "material_type_id", "material_options", "supplier_item_id"],
  ...["specification", "unit_price", "line_total"],
  ...["sided", "double_sided", "doubleSided", "single_sided", "singleSided", "sides", "printed_sides", "print_sides"],
  ...["line_order", "group_key", "install_notes", "notes_for", "route_materials", "steps_taken_off"],
  ...["product_id", "product_name", "product_instance", "variant", "variant_label", "product_excluded"],
  ...["from_product", "product_item", "product_part", "route_price_key"],
  ...["supplier_item_used", "material_options_used", "est_cost_known", "inferred_fields"],
  ...["price_source", "price_rounded", "ai_price"],
];

/** All else that the business keeps on a line or part, as far as the role sees it. */
export function MoreAboutLine({ view: { line, partOf, attributeDefs } }: { view: LineView }) {
  const { field, prices, runJobs } = useRole();
  const attributes = lineAttributes(line);
  const isPart = !!partOf;
  const hidden = Object.keys(attributes).filter((key) => !field(key));
  const money = mayPrice({ field, prices, isPart: false }) ? [] : moneyKeys(attributes, attributeDefs);
  return (
    <MoreDetails
      title={`More about this ${isPart ? "part" : "line"}`}
      attributes={attributes}
      shown={[...EDITOR_KEYS, ...hidden, ...money]}
      defs={attributeDefs}
      entityId={runJobs ? line._id : undefined}
    />
  );
}
