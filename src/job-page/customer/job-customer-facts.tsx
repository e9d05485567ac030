import { openScreen } from "@/app-frame/opening/open-screen";
import { useChangeCustomer } from "@/contacts-mail/link-contact/use-change-customer";
import { openLink } from "@/platform/links";
import type { Entity, RelatedEntity } from "@/records/entities";
import { editField } from "@/screen-kit/edit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { endClientOf, type KnownReach, reachesOf } from "./customer-details";

interface JobCustomerFactsProps {
  /** The customer. */
  parent?: Entity;
  related: RelatedEntity[];
  jobId: string;
  jobName: string;
  /** Whether the job's customer can be set or changed here. */
  canEdit?: boolean;
}

/** Who the customer is and how to reach them, as facts of the section around them. */
export function JobCustomerFacts({ parent, related, jobId, jobName, canEdit = false }: JobCustomerFactsProps) {
  const changeCustomer = useChangeCustomer(jobId, jobName, parent);
  const endClient = endClientOf(related);
  return (
    <Rows>
      <CompanyFact label="Customer" company={parent} onChange={canEdit ? changeCustomer : undefined} />
      {endClient && <CompanyFact label="Client (for an agency)" company={endClient} />}
      {parent &&
        reachesOf(parent, related).map((reach) => <ReachFact key={reach.key} customer={parent} reach={reach} />)}
    </Rows>
  );
}

interface CompanyFactProps {
  label: string;
  company?: Entity;
  onChange?: () => void;
}

function CompanyFact({ label, company, onChange }: CompanyFactProps) {
  const open = company && (() => openScreen("/contacts/[id]", { id: company._id }));
  return <Fact label={label} value={company?.name} onOpen={open} opens={`Open ${company?.name}`} onPress={onChange} />;
}

/** Can be used and put right on the spot; a missing one is added on the customer's own page. */
function ReachFact({ customer, reach }: { customer: Entity; reach: KnownReach }) {
  const { _id: entityId, name } = customer;
  const { key, word, asks, value, link, opens } = reach;
  const isAddress = key === "attributes.address";
  const change = () =>
    editField({
      title: `${name}'s ${word}`,
      label: asks,
      value,
      key,
      multiline: isAddress,
      type: word,
      path: "entities:update",
      args: { entityId, userEdit: true },
    });
  return (
    <Fact
      label={`Their ${word}`}
      value={value}
      drive={isAddress ? value : undefined}
      onOpen={() => openLink(link(value))}
      opens={opens(name)}
      onPress={change}
    />
  );
}
