import type { JobProposal, ProposalLine } from "../../../src/records/job-proposals";
import type { StartedJob } from "../../../src/records/jobs";
import type { LineAttributes } from "../../../src/records/lines";
import { isDay } from "../../../src/records/time";
import { filled } from "../../engine/filled";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { filedFiles } from "../files/tables";
import { instantOf } from "../job-dates/dates-of-jobs";
import { addLine } from "../lines/adding";
import { pricedAt } from "../lines/prices/made-price";
import { writeSteps } from "../routes/edit-steps";
import { asMadeBefore } from "../routes/suggestions";
import { addJob } from "./new-job";

interface ProposedJob {
  proposal: JobProposal;
  name: string;
  stage?: string;
  customerId?: string | null;
}

/** Makes the job that was read out of what a customer sent, with its lines and what they were read from. */
export function addProposedJob(
  records: Writer,
  visit: Visit,
  { proposal, name, stage = "enquiry", customerId }: ProposedJob,
): StartedJob {
  const { lines, cited, notes, reference, dueDate, site } = proposal;
  const due_date = isDay(dueDate) ? instantOf(dueDate) : undefined;
  const { _id: entityId } = addJob(records, visit, {
    name,
    stage,
    // Whom it was read to be for counts until somebody says otherwise.
    parentId: customerId ?? proposal.customerId ?? undefined,
    notes: notes ?? undefined,
    attributes: { customer_po: reference, due_date, site_address: site },
  });
  // What was attached to an email comes with that.
  for (const { kind, name: file, via } of cited ?? [])
    if (kind !== "email" && !via) records.add(filedFiles, { name: file, filedOn: entityId, _creationTime: visit.now });
  const added = lines.map((line, index) => addProposedLine(records, visit, entityId, line, index + 1));
  const isBeingPriced = (id: string) => !!records.get(entities, id).attributes?.ai_price;
  return { entityId, aiWorking: added.some(isBeingPriced) };
}

/** Adds a line and gives its id. It gets the steps of the earlier one that it is made like. */
function addProposedLine(records: Writer, visit: Visit, jobId: string, proposed: ProposalLine, index: number): string {
  const line = addLine(records, visit, jobId, { name: proposed.name, attributes: attributesOf(proposed, index) });
  const past = proposed.pastSteps && asMadeBefore(line, visit);
  if (past) writeSteps(records, visit, line._id, past.steps);
  return line._id;
}

function attributesOf(proposed: ProposalLine, index: number): LineAttributes {
  const line = filled(proposed);
  const { quantity, width_mm, height_mm, specification, sided, total, aiPrice } = line;
  const attributes: LineAttributes = {
    quantity: quantity ?? 1,
    width_mm,
    height_mm,
    specification,
    sided,
    material: line.material,
    material_key: line.materialKey,
    material_type_id: line.materialTypeId,
    material_options: line.materialOptions,
    supplier_item_id: line.supplierItemId,
    item_code: line.code ?? String(index),
    line_order: index,
  };
  if (total !== undefined) return { ...attributes, ...pricedAt(total, "typed", { attributes }) };
  const fromAi = aiPrice?.declined ? undefined : aiPrice?.total;
  return fromAi ? { ...attributes, ...pricedAt(fromAi, "ai", { attributes }) } : attributes;
}
