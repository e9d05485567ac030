import { Fragment } from "react";
import { useRole } from "@/app-frame/roles";
import type { InstallContact } from "@/records/jobs";
import { Divider } from "@/screen-kit/divider";
import { Fact } from "@/screen-kit/fact";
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
  const { editJobs } = useRole();
  const { installContactMenu, pickInstallContact } = useInstallContacts(view);
  return (
    <Section title="Install contacts">
      {SLOTS.map(({ slot, is, empty }) => {
        const contact = view.contacts.find((one) => one.slot === slot);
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
      })}
    </Section>
  );
}
