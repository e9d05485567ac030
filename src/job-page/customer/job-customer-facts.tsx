import { Fragment } from "react";
import { openScreen } from "@/app-frame/open-screen";
import { openLink } from "@/platform/links";
import type { Entity, RelatedEntry } from "@/records/entities";
import { Divider } from "@/screen-kit/divider";
import { editField } from "@/screen-kit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { useChangeCustomer } from "./change-customer";
import { endClientOf, reachesOf } from "./customer-details";

interface JobCustomerFactsProps {
  /** The customer. */
  parent?: Entity;
  related: RelatedEntry[];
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
    <>
      <CompanyFact label="Customer" company={parent} onChange={canEdit ? changeCustomer : undefined} />
      {endClient && (
        <>
          <Divider />
          <CompanyFact label="Client (for an agency)" company={endClient} />
        </>
      )}
      {parent && <ReachFacts customer={parent} related={related} />}
    </>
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

/** Each can be used and put right on the spot; a missing one is added on the customer's own page. */
function ReachFacts({ customer, related }: { customer: Entity; related: RelatedEntry[] }) {
  const { _id: entityId, name } = customer;
  return reachesOf(customer, related).map(({ key, word, asks, value, link, opens }) => {
    const isAddress = key === "attributes.address";
    const change = () =>
      editField({
        title: `${name}'s ${word}`,
        label: asks,
        value,
        key,
        multiline: isAddress,
        path: "entities:update",
        args: { entityId, userEdit: true },
      });
    return (
      <Fragment key={key}>
        <Divider />
        <Fact
          label={`Their ${word}`}
          value={value}
          drive={isAddress ? value : undefined}
          onOpen={() => openLink(link(value))}
          opens={opens(name)}
          onPress={change}
        />
      </Fragment>
    );
  });
}
