import { ActivityIndicator } from "react-native";
import type { VenueChoice } from "@/records/venues";
import { Row } from "@/screen-kit/row";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import type { VenueRow } from "./venue-rows";

export type Put = (choice: VenueChoice) => Promise<void>;

/** A place to pick. It shows that it is being saved, since the picker stays open until then. */
export function PlaceRow({ row: { title, subtitle, meta, choice }, put }: { row: VenueRow; put: Put }) {
  const { muted } = useTheme();
  const { run, busy } = useAction(() => put(choice));
  return (
    <Row
      title={title}
      subtitle={subtitle}
      meta={meta}
      onPress={run}
      right={busy ? <ActivityIndicator color={muted} accessibilityLabel="Saving" /> : undefined}
    />
  );
}
