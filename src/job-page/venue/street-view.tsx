import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface StreetViewProps {
  address: string;
}

/** A picture of the street, which opens the panorama. */
export function StreetView(_props: StreetViewProps) {
  return <SectionNotBuiltYet name="Street View" />;
}
