import { openScreen } from "@/app-frame/opening/open-screen";
import { readKey } from "@/app-frame/reading/use-rpc";
import type { Venue, ZoneSummary } from "@/records/venues";
import { AddRow } from "@/screen-kit/add-row";
import { editField } from "@/screen-kit/edit/edit-field";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import type { AtVenue } from "./venue-contact-words";

/** The halls, levels, gates and stands of a venue. */
export function VenueZones({ venueId, venueName, zones = [] }: AtVenue & Pick<Venue, "zones">) {
  const add = () =>
    editField({
      title: "New zone",
      label: `A part of ${venueName}`,
      path: "entities:createZone",
      args: { venueId },
      key: "name",
      required: true,
      list: readKey("entities:venue", { venueId }),
      hint: "e.g. Hall 4, Level 2 foyer",
    });
  return (
    <Section title={zones.length ? `Zones (${zones.length})` : "Zones"}>
      <Rows>
        {zones.map((zone) => (
          <ZoneRow key={zone._id} zone={zone} />
        ))}
        <AddRow title="Add a zone" subtitle="A hall, a level, a gate, a stand" onPress={add} />
      </Rows>
    </Section>
  );
}

function ZoneRow({ zone: { _id: id, name, notes, jobs = 0 } }: { zone: ZoneSummary }) {
  const [firstLine] = (notes ?? "").trim().split(/\r?\n/);
  return (
    <Row
      title={name || "No name yet"}
      subtitle={joined([firstLine, counted(jobs, "job")])}
      whole
      onPress={() => openScreen("/venues/zone", { id })}
    />
  );
}
