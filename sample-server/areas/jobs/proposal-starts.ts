import type { ProposalLine } from "../../../src/records/job-proposals";
import type { LineAttributes } from "../../../src/records/lines";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { filedFiles } from "../files/tables";
import { becomeJob } from "../job-candidates/become-job";
import { addLine } from "../lines/adding";
import { pricedAt } from "../lines/prices/made-price";
import { addJob } from "./new-job";
import { isFromTemplate, startFromTemplate } from "./template-starts";

/** Starting the job that was proposed, by a template or by what a customer sent. */
export const proposalStartCalls = {
  "jobs:startFromProposal": (asked, visit) =>
    isFromTemplate(asked.proposal) ? startFromTemplate(asked.proposal, asked, visit) : startAsRead(asked, visit),
} satisfies Partial<Answers<typeof jobsCalls>>;

function startAsRead(asked: ArgsOf<"jobs:startFromProposal">, visit: Visit) {
  const { proposal, stage, customerId, candidateId } = asked;
  const { lines = [], cited = [], notes, reference, dueDate, site } = proposal;
  const name = asked.name ?? proposal.name ?? "";
  return visit.change({ summary: `Started ${name} from what they sent`, kind: "created" }, (records) => {
    const { _id: entityId } = addJob(records, visit, {
      name,
      stage: stage ?? "enquiry",
      parentId: customerId ?? undefined,
      notes: notes ?? undefined,
      attributes: { customer_po: reference, due_date: dueDate, site_address: site },
    });
    if (candidateId) becomeJob(records, candidateId, entityId);
    for (const { kind, name: file } of cited)
      if (kind !== "email") records.add(filedFiles, { name: file, filedOn: entityId, _creationTime: visit.now });
    const added = lines.map((line, place) =>
      addLine(records, visit, entityId, { name: line.name, attributes: attributesOf(line, place + 1) }),
    );
    const isBeingPriced = ({ _id }: { _id: string }) => !!records.get(entities, _id).attributes?.ai_price;
    return { entityId, aiWorking: added.some(isBeingPriced) };
  });
}

function attributesOf(line: ProposalLine, place: number): LineAttributes {
  const { quantity, width_mm, height_mm, specification, sided, total, aiPrice } = line;
  const attributes: LineAttributes = {
    quantity: quantity ?? 1,
    width_mm,
    height_mm,
    specification,
    sided,
    material: line.material ?? undefined,
    material_key: line.materialKey ?? undefined,
    material_type_id: line.materialTypeId ?? undefined,
    material_options: line.materialOptions ?? undefined,
    supplier_item_id: line.supplierItemId ?? undefined,
    item_code: line.code ?? String(place),
    line_order: place,
  };
  if (total) return { ...attributes, ...pricedAt(total, "typed", { attributes }) };
  const fromAi = aiPrice?.declined ? undefined : aiPrice?.total;
  return fromAi ? { ...attributes, ...pricedAt(fromAi, "ai", { attributes }) } : attributes;
}
