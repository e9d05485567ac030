import { openLink } from "@/platform/links";
import type { VanAddress } from "@/records/venues";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { destinationOf, directionsUrl } from "@/screen-kit/travel/map-links";
import { useTravelTime, withDrive } from "@/screen-kit/travel/travel-times";
import { placeLine } from "@/screen-kit/travel/travel-words";
import { joined } from "@/words/joined";

interface WhereTheVanGoesProps {
  addresses?: VanAddress[];
  title?: string;
}

/** Places with the way there and the live drive time. */
export function WhereTheVanGoes({ addresses = [], title = "Where the van goes" }: WhereTheVanGoesProps) {
  if (!addresses.length) return null;
  return (
    <Section title={title}>
      <Rows>
        {addresses.map((place, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: places have no ids, and two may read the same
          <VanPlace key={index} place={place} />
        ))}
      </Rows>
    </Section>
  );
}

function VanPlace({ place }: { place: VanAddress }) {
  const { label, address, note } = place;
  const travel = useTravelTime(destinationOf(place));
  return (
    <Row
      title={label}
      subtitle={joined([address, note], "\n")}
      detail={withDrive("Directions", travel)}
      whole
      onPress={() => openLink(directionsUrl({ ...place, address: placeLine(address) }))}
    />
  );
}
