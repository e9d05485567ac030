/*
 * Lists the people outside the business who are linked to a job, and lets those who may edit jobs
 * add or unlink them. The list is worked out from `related` on each render, and the same list
 * tells the adding screen whom to leave out.
 */
import { useRole } from "@/app-frame/roles";
import { openLinkContact } from "@/contacts-mail/link-contact/open-link-contact";
import { PersonRow } from "@/contacts-mail/person-row";
import type { Entity, RelatedEntity } from "@/records/entities";
import { contactName } from "@/screen-kit/people/person-words";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { peopleOnJob } from "./person-on-job";

interface WhoProps {
  job: Entity;
  customer?: Entity;
  related: RelatedEntity[];
}

/** Whom to ring about the job, outside the business. */
export function Who({ job, customer, related }: WhoProps) {
  const { editJobs } = useRole();
  const people = peopleOnJob(related);
  // Ids go along as one text joined by commas, so two people give "a,b" and nobody gives an empty
  // text. A job without a customer sends empty texts for the customer too.
  const add = () =>
    openLinkContact({
      jobId: job._id,
      name: job.name,
      customerId: customer?._id ?? "",
      customerName: customer?.name ?? "",
      exclude: people.map(({ entity }) => entity._id).join(","),
    });
  // Without `editJobs` both the action and each row's `link` are false, which leaves a list to
  // read. Rows are keyed by the link and not the person, so somebody linked twice still gets two
  // distinct keys.
  return (
    <Section
      title="Who"
      action={editJobs && <TextAction label="Add someone" icon="person-add-outline" onPress={add} />}
    >
      {people.length === 0 && (
        <Empty
          icon="people-outline"
          title="Nobody on this job yet"
          body="The customer's contact, the site manager, whoever you'll ring about it."
        />
      )}
      <Rows>
        {people.map(({ edge, entity: person }) => (
          <PersonRow
            key={edge._id}
            person={person}
            link={
              editJobs && {
                edgeId: edge._id,
                shownOn: job._id,
                from: "this job",
                message: staysOnFile(contactName(person)),
              }
            }
          />
        ))}
      </Rows>
    </Section>
  );
}

/**
 * Told to the user about unlinking, as it touches this job's list alone and not the contact.
 */
const staysOnFile = (name: string) =>
  `${name} stays in your contacts and on any other jobs. They just won't be listed on this one, and Zovri won't add them back from email. You can add them again with Add someone.`;
