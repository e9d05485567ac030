import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useChangeCustomer } from "@/contacts-mail/link-contact/use-change-customer";
import { str } from "@/records/attributes";
import type { DocumentLayouts, PaperJobField } from "@/records/document-settings";
import type { Entity, EntityDetail } from "@/records/entities";
import { editField } from "@/screen-kit/edit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { whereItPrints, whoIsOnIt } from "./paper-facts";
import { useChangeAttention } from "./use-change-attention";
import { useChangePayer } from "./use-change-payer";

interface JobOnThePaperProps {
  jobId: string;
  detail: EntityDetail;
  canEdit: boolean;
  canRun: boolean;
}

/** What of the job itself stands on its quote and invoices. */
export function JobOnThePaper(props: JobOnThePaperProps) {
  const layouts = useRpc("documents:layouts").data;
  usePushesOn(Boolean(layouts?.jobFields));
  return layouts?.jobFields ? <PrintedFields {...props} layouts={layouts} /> : null;
}

type TextKey = "description" | "billing_address" | "customer_po" | "sales_manager";

interface TextField {
  title: string;
  label: string;
  multiline?: true;
  hint?: string;
}

function PrintedFields({
  jobId,
  detail,
  canEdit,
  canRun,
  layouts: { jobFields, quote },
}: JobOnThePaperProps & { layouts: DocumentLayouts }) {
  const { entity: job, parent: customer } = detail;
  const { payer, people, attention, usualAddress } = whoIsOnIt(detail);
  const changeCustomer = useChangeCustomer(jobId, job.name, customer);
  const changePayer = useChangePayer(detail, payer);
  const changeAttention = useChangeAttention(detail, people, attention);

  const prints = (field: PaperJobField) => (jobFields[field] ?? []).length > 0;
  const noteOf = (field: PaperJobField, quoteOnly?: string) => whereItPrints(jobFields[field], quoteOnly);
  const textOf = (key: string) => str(job.attributes?.[key]);
  const editText = (key: TextKey, field: TextField) =>
    canEdit
      ? () =>
          editField({
            ...field,
            value: textOf(key),
            path: "entities:update",
            args: { entityId: jobId, userEdit: true },
            key: `attributes.${key}`,
          })
      : undefined;
  const editName = () =>
    editField({
      title: "Job name",
      label: "Name",
      value: job.name,
      path: "entities:update",
      args: { entityId: jobId, userEdit: true },
      key: "name",
      required: true,
    });
  const billTo = textOf("billing_address");
  const customerName = customer?.name;

  return (
    <Section
      title="What the quote and invoice say"
      note="The lines come from Items. Your details and terms are the same on every quote, in Settings."
    >
      <Rows>
        {prints("name") && <Fact label="Job name" value={job.name} onPress={canRun ? editName : undefined} />}
        <Fact
          label="Description"
          value={textOf("description")}
          note={noteOf("description", quote ? undefined : "On the quote, above the lines")}
          onPress={editText("description", {
            title: "Description",
            label: "What the job is, for your customer",
            multiline: true,
            hint: "A sentence or two. It goes above the lines on the quote.",
          })}
        />
        {prints("customer") && (
          <Fact
            label="Customer"
            value={customerName}
            note={payer ? "Whose job it is" : noteOf("customer")}
            {...opening(customer)}
            onPress={canRun ? changeCustomer : undefined}
          />
        )}
        {prints("customer") && (
          <Fact
            label="Who pays"
            value={payer?.name ?? (customerName ? `${customerName}, the customer` : "The customer")}
            note={payer ? "The bills go to them" : "Another company can pay"}
            {...opening(payer)}
            onPress={canRun ? changePayer : undefined}
          />
        )}
        {prints("billTo") && (
          <Fact
            label="Bill to"
            value={billTo ?? usualAddress}
            note={!billTo && usualAddress ? "Their usual address, until you change it" : noteOf("billTo")}
            onPress={editText("billing_address", {
              title: "Bill to",
              label: "Where the quote and invoice are addressed",
              multiline: true,
              hint: "Leave empty to use the customer's address.",
            })}
          />
        )}
        {prints("attention") && (
          <Fact
            label="Attention"
            value={attention?.name ?? textOf("contact_name")}
            note={noteOf("attention")}
            onPress={canEdit ? changeAttention : undefined}
          />
        )}
        {prints("customerPo") && (
          <Fact
            label="Their order number"
            value={textOf("customer_po")}
            note={noteOf("customerPo")}
            onPress={editText("customer_po", { title: "Their order number", label: "Their PO number" })}
          />
        )}
        {prints("quotedBy") && (
          <Fact
            label="Quoted by"
            value={textOf("sales_manager")}
            note={noteOf("quotedBy")}
            onPress={editText("sales_manager", { title: "Quoted by", label: "Who quoted it" })}
          />
        )}
      </Rows>
    </Section>
  );
}

/** The way to a company's own page. */
const opening = (company?: Entity) =>
  company && {
    onOpen: () => openScreen("/contacts/[id]", { id: company._id }),
    opens: `Open ${company.name}`,
  };
