import type { InstallContact } from "@/records/jobs";
import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { driveTo } from "@/screen-kit/travel/drive-to";
import type { Destination } from "../job-view";
import { ContactRow } from "./contact-row";

interface SiteGlanceProps {
  contacts?: InstallContact[];
  destination?: Destination;
  venueName?: string;
}

/** Who meets the van and where to drive, as rows of the section around it. */
export function SiteGlance({ contacts, destination, venueName }: SiteGlanceProps) {
  const address = destination?.address;
  return (
    <Rows>
      {[...(contacts ?? [])]
        .sort((a, b) => a.slot - b.slot)
        .map((contact) => (
          <ContactRow
            key={contact.slot}
            contact={contact}
            is={contact.slot === 1 ? "Site contact" : "Second contact"}
          />
        ))}
      {contacts?.length === 0 && <Fact label="Site contact" value="Nobody named yet" />}
      <Fact
        label={venueName ? `Venue: ${venueName}` : "Address"}
        value={address ?? "No address yet"}
        drive={address}
        onOpen={address ? () => driveTo(address) : undefined}
        opens="Directions"
      />
    </Rows>
  );
}
