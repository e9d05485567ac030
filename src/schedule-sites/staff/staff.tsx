/*
 * Reads the crew from the server and shows them as a map with lists below. Staff owns the read and
 * its refresh; Crew splits the people into those who share and those who don't, and gives the map
 * those who also have a position. Each row builds its own words from the person and the current
 * time.
 */
import { useRpc } from "@/app-frame/reading/use-rpc";
import { openLink } from "@/platform/links";
import type { CrewList, CrewPerson } from "@/records/location";
import { Hint } from "@/screen-kit/hint";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { mapsUrl } from "@/screen-kit/travel/map-links";
import { useNow } from "@/screen-kit/use-now";
import { onTheMap, roleWords, stoppedWords, whereWords } from "./staff-words";
import { TeamMap } from "./team-map";

/** Where the business's staff are, for those who lead it. */
export function Staff() {
  // Read again each minute (60,000 ms), so that positions move on while the screen stays open.
  const read = useRpc("location:crew", {}, { refetchInterval: 60_000 });
  const refresh = useRefresh(read);

  return (
    <Page {...refresh}>
      <Loaded read={read}>{(crew) => <Crew crew={crew} />}</Loaded>
    </Page>
  );
}

/**
 * The defaults let an answer without people or hours render as an empty crew with a plain hint.
 */
function Crew({ crew: { people = [], inHoursNow, hoursText = "" } }: { crew: CrewList }) {
  const now = useNow();
  // This filter and the next are exact opposites, so each person lands in one list and in no
  // other.
  const sharing = people.filter((person) => person.sharing);
  const others = people.filter((person) => !person.sharing);
  // Can be shorter than the sharing list: somebody who shares but has sent nothing has a row and
  // no pin. With nobody to show, the map isn't mounted at all.
  const shown = onTheMap(people, now);
  return (
    <>
      <Hint>
        {inHoursNow
          ? `Work hours${hoursText && `: ${hoursText}`}.`
          : `Outside work hours${hoursText && ` (${hoursText})`}, so nobody's location is being sent.`}
      </Hint>
      {shown.length > 0 && <TeamMap people={shown} style={{ height: 320 }} />}
      {sharing.length > 0 ? (
        <Section title="Sharing">
          <Rows>
            {sharing.map((person) => (
              <SharingRow key={person.userId} person={person} />
            ))}
          </Rows>
        </Section>
      ) : (
        <Empty
          icon="navigate-circle-outline"
          title="Nobody's sharing yet"
          body="Each person turns it on from their own phone: More, then Share my location. Nobody can turn it on for them."
        />
      )}
      {others.length > 0 && (
        <Section title="Not sharing">
          <Rows>
            {others.map((person) => (
              <Row
                key={person.userId}
                whole
                title={person.name}
                subtitle={roleWords(person, now)}
                meta={stoppedWords(person, now)}
              />
            ))}
          </Rows>
        </Section>
      )}
    </>
  );
}

/** A tap opens the place in the maps app. */
function SharingRow({ person }: { person: CrewPerson }) {
  // Taken here as well as in Crew, so that the row can word its times without being handed the
  // clock.
  const now = useNow();
  // Without a last position the row gets no press handler, as there is no place to open. A
  // position without a name still opens, labelled with the person's name.
  const { name, last } = person;
  return (
    <Row
      whole
      left={<RowIcon icon={last?.driving ? "car-outline" : "person-circle-outline"} />}
      title={name}
      subtitle={whereWords(person, now)}
      meta={roleWords(person, now)}
      onPress={last && (() => openLink(mapsUrl({ name, lat: last.lat, lng: last.lng })))}
    />
  );
}
