import { Fragment } from "react";
import { useRole } from "@/app-frame/roles";
import { useRpc } from "@/app-frame/use-rpc";
import type { InstallContact } from "@/records/jobs";
import { Divider } from "@/screen-kit/divider";
import { Fact } from "@/screen-kit/fact";
import { Loading, Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import type { JobView } from "../job-view";
import { ContactRow } from "../site/contact-row";
import { useInstallContacts } from "./change-install-contact";

const SLOTS = [
  { slot: 1, is: "Meets the van", empty: "Install contact" },
  { slot: 2, is: "Second contact", empty: "Second contact" },
] as const satisfies { slot: InstallContact["slot"]; is: string; empty: string }[];

/** Whom the crew rings on site. */
export function InstallContacts({ view }: { view: JobView }) {
  // Contacts that couldn't be read aren't missing: nobody should put others in their place.
  const { data: contacts, error, refetch } = useRpc("entities:installContacts", { jobId: view.job._id });
  return (
    <Section title="Install contacts">
      {contacts && <Slots view={view} contacts={contacts} />}
      {!contacts && (error ? <Problem error={error} retry={refetch} /> : <Loading />)}
    </Section>
  );
}

function Slots({ view, contacts }: { view: JobView; contacts: InstallContact[] }) {
  const { editJobs } = useRole();
  const { installContactMenu, pickInstallContact } = useInstallContacts(view);
  return SLOTS.map(({ slot, is, empty }) => {
    const contact = contacts.find((one) => one.slot === slot);
    return (
      <Fragment key={slot}>
        {slot > 1 && <Divider />}
        {contact ? (
          <ContactRow
            contact={contact}
            is={is}
            onPress={editJobs ? () => installContactMenu(slot, contact) : undefined}
          />
        ) : (
          <Fact label={empty} onPress={editJobs ? () => pickInstallContact(slot) : undefined} />
        )}
      </Fragment>
    );
  });
}
