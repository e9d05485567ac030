/*
 * Turns what was found into rows of zones and venues, and hands the tapped one to `onPick` as a
 * `ScanPlace`. The zones' section disappears when it is empty, while the venues' section stays and
 * says that there is nothing. Both lists build their rows with `rowOf` and share one `picked` key.
 */
import { useState } from "react";
import type { ScanPlace } from "@/records/venue-scans";
import type { VenueFinds } from "@/records/venues";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { joined } from "@/words/joined";

interface FoundPlacesProps {
  finds: VenueFinds;
  isSearch: boolean;
  /** A place without a zone is a venue, whose zone is still to be picked. */
  onPick: (place: ScanPlace) => void;
  saving: boolean;
}

/** The venues and zones that a search has found, or the venues used lately. */
export function FoundPlaces({ finds: { zones = [], venues = [] }, isSearch, onPick, saving }: FoundPlacesProps) {
  // The key of the row tapped last. It is never cleared, so it means something only together with
  // `saving`: "Saving…" shows on that row while the save runs.
  const [picked, setPicked] = useState<string>();
  const rowOf = (key: string, title: string, subtitle: string | undefined, place: ScanPlace) => (
    <Row
      key={key}
      title={title}
      subtitle={subtitle}
      whole
      detail={saving && key === picked ? "Saving…" : undefined}
      onPress={() => {
        // Taps during a save are dropped. Otherwise a second place could be sent while the first
        // is under way, and "Saving…" would jump to another row.
        if (saving) return;
        setPicked(key);
        onPick(place);
      }}
    />
  );
  return (
    <>
      {zones.length > 0 && (
        <Section title="Zones">
          <Rows>
            {zones.map(({ id, name, venueId, venueName, suburb }) =>
              rowOf(id, name, joined([venueName, suburb]), {
                venueId,
                venueName,
                zoneId: id,
                zoneName: name,
              }),
            )}
          </Rows>
        </Section>
      )}
      <Section title={isSearch ? "Venues" : "Recent venues"}>
        {venues.length ? (
          <Rows>
            {venues.map(({ _id, name, suburb, address }) =>
              rowOf(_id, name, suburb || address, { venueId: _id, venueName: name }),
            )}
          </Rows>
        ) : (
          <Empty
            icon="location-outline"
            title={isSearch ? "No venue by that name" : "No venues yet"}
            body="Add the venue under More → Venues first."
          />
        )}
      </Section>
    </>
  );
}
