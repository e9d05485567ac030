import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import type { InstallContact } from "@/records/jobs";
import { Fact } from "@/screen-kit/fact";
import { Loaded } from "@/screen-kit/loaded";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import type { JobView } from "../job-view";
import { ContactRow } from "../site/contact-row";
import { useInstallContacts } from "./use-install-contacts";

const SLOTS = [
  { slot: 1, is: "Meets the van", empty: "Install contact" },
  { slot: 2, is: "Second contact", empty: "Second contact" },
] as const satisfies { slot: InstallContact["slot"]; is: string; empty: string }[];

/** Whom the crew rings on site. */
export function InstallContacts({ view }: { view: JobView }) {
  // Contacts that couldn't be read aren't missing: nobody should put others in their place.
  const contacts = useRpc("entities:installContacts", { jobId: view.job._id });
  return (
    <Section title="Install contacts">
      <Loaded read={contacts}>{(known) => <Slots view={view} contacts={known} />}</Loaded>
    </Section>
  );
}

function Slots({ view, contacts }: { view: JobView; contacts: InstallContact[] }) {
  const { editJobs } = useRole();
  const { installContactMenu, pickInstallContact } = useInstallContacts(view);
  return (
    <Rows>
      {SLOTS.map(({ slot, is, empty }) => {
        const contact = contacts.find((one) => one.slot === slot);
        return contact ? (
          <ContactRow
            key={slot}
            contact={contact}
            is={is}
            onPress={editJobs ? () => installContactMenu(slot, contact) : undefined}
          />
        ) : (
          <Fact key={slot} label={empty} onPress={editJobs ? () => pickInstallContact(slot) : undefined} />
        );
      })}
    </Rows>
  );
}
