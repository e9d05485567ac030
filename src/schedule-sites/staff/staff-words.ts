/*
 * Puts a person's sharing and app use into words, and turns a list of people into what the map's
 * page is sent. The map takes its place line from the same function as the list, so the two read
 * alike.
 */
import type { CrewPerson } from "@/records/location";
import type { Instant } from "@/records/time";
import { ago, whenSaid } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** Where somebody who shares their location is. */
export function whereWords({ last }: CrewPerson, now: Instant): string {
  // A person can be sharing and still have no last position.
  if (!last) return "Nothing sent yet in work hours";
  // A named place wins over driving: somebody at the wheel near a known site is "At" that site.
  const where = last.near?.name ? `At ${last.near.name}` : last.driving ? "On the road" : "Out and about";
  return `${where} · ${ago(last.at, now)}`;
}

function appWords({ app }: CrewPerson, now: Instant): string {
  if (!app?.signedIn) return "Not on the app";
  return app.lastUsed ? `On the app, used ${ago(app.lastUsed, now)}` : "On the app";
}

/** What somebody does, and whether they use the app. */
export const roleWords = (person: CrewPerson, now: Instant): string => joined([person.role, appWords(person, now)]);

export const stoppedWords = ({ stoppedAt }: CrewPerson, now: Instant): string =>
  stoppedAt ? `Stopped sharing ${whenSaid(stoppedAt, now)}` : "Not sharing";

/** One person as the map's page is told of them. */
export interface MapPerson {
  id: string;
  name: string;
  lat: number;
  lng: number;
  where: string;
  driving: boolean;
}

export const onTheMap = (people: CrewPerson[], now: Instant): MapPerson[] =>
  people.flatMap((person) => {
    const { userId: id, name, sharing, last } = person;
    // Those who stopped sharing are left out even if a last position is known, as are those who
    // share but have sent nothing.
    if (!sharing || !last) return [];
    const { lat, lng, driving = false } = last;
    return [{ id, name, lat, lng, where: whereWords(person, now), driving }];
  });
