/*
 * Holds the form for a new venue and lets the user past it only once every similar venue on file
 * has been turned down. The typed name, after a pause, is looked up again; matches are shown to
 * pick from, and NewPlace takes over when none is left to ask about. If the search text could be
 * read as a room at a venue, the form starts from that reading and a row switches it off or on.
 * Picks and additions both end in put.
 */
import { Stack } from "expo-router/stack";
import { useEffect, useState } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { VenueFinds } from "@/records/venues";
import { Button } from "@/screen-kit/button";
import { PickRows } from "@/screen-kit/choosing/pick-rows";
import { Field } from "@/screen-kit/field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Loading, Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { NewPlace } from "./new-place";
import type { Put } from "./use-put-at-venue";
import { matchRow } from "./venue-rows";

interface NewVenueProps {
  /** What was searched for, and what that found. */
  text: string;
  /**
   * Only the first reading of its rooms is used; the matches come from this form's own query.
   */
  finds: VenueFinds;
  put: Put;
  busy: boolean;
  /** Told whether something has been typed that going back would lose. */
  onTyping: (isTyped: boolean) => void;
  onBack: () => void;
}

/** Adds a venue that isn't on file, once the user has seen those of a like name. */
export function NewVenue({ text, finds, put, busy, onTyping, onBack }: NewVenueProps) {
  // Taken once: a refresh mustn't change what stands in the form.
  const [reading] = useState(finds.rooms?.[0]);
  // With a reading, the name field starts as its venue alone and the room is kept apart.
  const [isRoom, setIsRoom] = useState(!!reading);
  const [typed, setTyped] = useState(reading?.venue ?? text);
  const [address, setAddress] = useState("");
  // Ids of the matches that the user has turned down. A later search that finds one id outside
  // this list asks again, about all its matches.
  const [notThese, setNotThese] = useState<string[]>([]);

  // Switching the room off drops it from the choice, but the reading stays, so it can be switched
  // on again.
  const room = isRoom ? reading?.room : undefined;
  const name = useTypingPause(typed.trim());
  const { data, error, refetch } = useRpc("entities:findVenues", name.length > 1 ? { text: name, limit: 8 } : null);
  // The exact match goes first. Without data this stays empty-handed rather than becoming an empty
  // list, which would mean that nothing similar exists.
  const matches = data && [...(data.exact ? [data.exact] : []), ...(data.similar ?? [])];
  // A venue that was added by a try without an answer turns up here, and is asked about before it is added again.
  const isNew = matches?.every(({ _id }) => notThese.includes(_id));

  // Both starting names count as untouched, so flipping the room alone never makes going back ask.
  // An address of spaces doesn't count either.
  const isTyped = ![text, reading?.venue].includes(typed) || !!address.trim();
  useEffect(() => onTyping(isTyped), [onTyping, isTyped]);
  // Puts the matching starting name in the field, over anything typed there. isRoom still has its
  // old value in both calls: when it was true, the room becomes part of the name again and the
  // whole search text returns.
  const flipRoom = () => {
    setIsRoom(!isRoom);
    setTyped(isRoom ? text : (reading?.venue ?? text));
  };
  return (
    <>
      <Stack.Screen options={{ title: "New venue" }} />
      <Page>
        <Field
          label="Venue name"
          placeholder="e.g. Lakeside Function Centre"
          editable={!busy}
          value={typed}
          onChangeText={setTyped}
        />
        {reading && (
          <Section>
            <Row
              title={`“${reading.room}” is ${isRoom ? "a room there" : "part of the name"}`}
              subtitle={
                isRoom
                  ? "Kept as a zone of the venue, never its address. Tap to change."
                  : "Tap to keep it as a room instead."
              }
              whole
              chevron={false}
              onPress={flipRoom}
            />
          </Section>
        )}
        {isNew ? (
          <NewPlace
            name={typed.trim()}
            searched={name}
            room={room}
            address={address}
            onAddress={setAddress}
            put={put}
            busy={busy}
          />
        ) : (
          <>
            <PickRows
              title="Did you mean…"
              rows={matches?.map((match) => matchRow(match, room)) ?? []}
              onPick={put}
              empty={error ? <Problem error={error} retry={refetch} /> : <Loading />}
            />
            <Button
              label="No, it's a different place"
              icon="search"
              kind="secondary"
              disabled={!matches || busy}
              onPress={() => setNotThese((matches ?? []).map(({ _id }) => _id))}
            />
          </>
        )}
        <Button label="Back to search" kind="plain" disabled={busy} onPress={onBack} />
      </Page>
    </>
  );
}
