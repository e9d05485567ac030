import type { PriceWorking } from "@/records/price-working";
import { Pill } from "@/screen-kit/pill";
import { TapArea } from "@/screen-kit/tap-area";
import { thumbHigh } from "@/screen-kit/theme-tokens";
import { SOURCE_LOOKS } from "./working-words";

/** Where a price comes from; a tap shows how it was worked out. */
export function PriceSourcePill({ working, onPress }: { working: PriceWorking; onPress: () => void }) {
  return (
    <TapArea
      accessibilityLabel={`${working.label}. How this price was worked out`}
      onPress={onPress}
      style={thumbHigh(24)}
    >
      <Pill label={working.label} {...(SOURCE_LOOKS[working.source] ?? SOURCE_LOOKS.none)} />
    </TapArea>
  );
}
