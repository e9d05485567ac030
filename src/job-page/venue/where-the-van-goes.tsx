import type { VanAddress } from "@/records/venues";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface WhereTheVanGoesProps {
  addresses?: VanAddress[];
  title?: string;
}

/** Places with the way there and the live drive time. */
export function WhereTheVanGoes(_props: WhereTheVanGoesProps) {
  return <SectionNotBuiltYet name="Where the van goes" />;
}
