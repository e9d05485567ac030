/*
 * Offers the last step of adding a venue: picking a map place or adding the typed name with an
 * optional address. Both ways build a VenueChoice that carries the room, if there is one, and hand
 * it to put, which does the saving. The map is searched by the paused name, while rows, labels and
 * the typed venue use the name as it stands now.
 */
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Button } from "@/screen-kit/button";
import { PickRows } from "@/screen-kit/choosing/pick-rows";
import { confirm } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { Row } from "@/screen-kit/row";
import { Loading } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import type { Put } from "./use-put-at-venue";
import { mapRow, roomAt, typedVenue } from "./venue-rows";

interface NewPlaceProps {
  name: string;
  /** The name as it was when typing last paused; the map is searched by it. */
  searched: string;
  /**
   * Goes into the choice beside the venue and never into its name; only labels join the two.
   */
  room?: string;
  /**
   * Held by the parent, so it outlasts this component when a changed name brings up new matches
   * and hides it.
   */
  address: string;
  onAddress: (address: string) => void;
  put: Put;
  busy: boolean;
}

/** Where a new venue is: a place that the map finds, or whatever is typed. */
export function NewPlace({ name, searched, room, address, onAddress, put, busy }: NewPlaceProps) {
  // A name of one or two letters passes null instead of a query.
  const { data: places, isLoading } = useRpc(
    "entities:lookupVenuePlaces",
    searched.length > 2 ? { text: searched } : null,
  );
  const { run: add } = useAction(async () => {
    const where = address.trim();
    // An address skips the question. Spaces alone trim to "", so they count as no address, and
    // typedVenue then marks the choice as nameOnly.
    const mayAdd =
      where ||
      (await confirm(`Add ${name} with no address?`, "You can add its address on its page later.", "Add it", false));
    if (mayAdd) await put(typedVenue(name, where, room));
  });
  return (
    <>
      <PickRows
        title="Which place is it?"
        note="From the map, so the van has the right address."
        rows={(places ?? []).map((place) => mapRow(place, name, room))}
        onPick={put}
        empty={isLoading ? <Loading /> : <Row title={`Couldn't find “${name}” on the map`} />}
      />
      <Section title="Not on the map?" plain>
        <View style={styles.typed}>
          <Field
            label="Address (optional)"
            placeholder="e.g. 14 Quarry Street, Ultimo NSW 2007"
            editable={!busy}
            value={address}
            onChangeText={onAddress}
          />
          <Button label={`Add ${roomAt(room, name)}`} kind="secondary" disabled={!name} busy={busy} onPress={add} />
        </View>
      </Section>
    </>
  );
}

const styles = StyleSheet.create({
  typed: { gap: space.md },
});
