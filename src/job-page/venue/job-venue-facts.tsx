import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { openVenue, usePickVenue, usePickZone } from "./pick-venue-and-zone";
import { useVenueCrew } from "./use-venue-crew";

interface JobVenueFactsProps {
  jobId: string;
  /** An address that a venue's name can be guessed from. */
  suggestFrom?: string;
  canEdit?: boolean;
}

/** The job's venue and zone, with their notes on getting in, as facts of the section around them. */
export function JobVenueFacts({ jobId, suggestFrom, canEdit = true }: JobVenueFactsProps) {
  const { ref, venue, zone } = useVenueCrew(jobId);
  const { data: at, isPending } = ref;
  const pickVenue = usePickVenue(jobId, at, suggestFrom);
  const pickZone = usePickZone(jobId, at);
  return (
    <Rows>
      <Fact
        label="Venue"
        value={isPending ? "…" : at?.name}
        onPress={canEdit ? pickVenue.run : undefined}
        onOpen={!canEdit && at ? () => openVenue(at) : undefined}
        opens="Opens the venue"
      />
      {at && <Fact label="Zone" value={at.zone?.name} onPress={canEdit ? pickZone.run : undefined} />}
      {!!zone?.accessNotes && <Fact label="Zone notes" value={zone.accessNotes} />}
      {!!venue?.accessNotes && <Fact label="Venue notes" value={venue.accessNotes} />}
    </Rows>
  );
}
