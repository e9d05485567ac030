/*
 * Reads a venue's zones and lets the user choose one of them or the whole venue. The answer is a
 * `ScanPlace` with a zone, one without, or undefined.
 */
import { readNow } from "@/app-frame/reading/use-rpc";
import type { ScanPlace } from "@/records/venue-scans";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { readToAsk } from "@/screen-kit/dialogs";
import { useInFront } from "@/screen-kit/page/use-in-front";

const WHOLE_VENUE = "whole";

/** Asks which part of a venue is meant. Gives nothing when the user backs out. */
export function usePickPart() {
  const choose = useChooser();
  const inFront = useInFront();
  return async ({ venueId = "", venueName }: ScanPlace): Promise<ScanPlace | undefined> => {
    const venue = await readToAsk(() => readNow("entities:venue", { venueId }), inFront);
    // Undefined ends the pick without a question. Null carries on as a venue without zones, which
    // leaves "The whole venue" as the one option.
    if (venue === undefined) return undefined;
    const { zones = [] } = venue ?? {};
    const picked = await choose({
      title: `Which part of ${venueName}?`,
      options: [
        ...zones.map(({ _id, name }) => ({ key: _id, label: name })),
        { key: WHOLE_VENUE, label: "The whole venue" },
      ],
    });
    // `WHOLE_VENUE` matches no zone's id, so that choice falls through to the venue alone.
    const zone = zones.find(({ _id }) => _id === picked);
    if (zone) return { venueId, venueName, zoneId: zone._id, zoneName: zone.name };
    return picked ? { venueId, venueName } : undefined;
  };
}
