import { openLink } from "@/platform/links";
import { Button } from "@/screen-kit/button";
import { destinationOf, mapsUrl } from "@/screen-kit/travel/map-links";
import { useTravelTime, withDrive } from "@/screen-kit/travel/travel-times";
import { placeLine } from "@/screen-kit/travel/travel-words";

interface OpenInMapsProps {
  /** Its point on the map counts more than its address, and that more than its name. */
  place: { name?: string; address?: string; lat?: number; lng?: number };
}

/** Shows a place in the maps app, and says how long the drive takes now. */
export function OpenInMaps({ place }: OpenInMapsProps) {
  const travel = useTravelTime(destinationOf(place));
  return (
    <Button
      label={withDrive("Open in Maps", travel)}
      icon="navigate-outline"
      kind="plain"
      onPress={() => openLink(mapsUrl({ ...place, address: placeLine(place.address ?? "") }))}
    />
  );
}
