import { useRef } from "react";
import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import type { FoundVenue, VenueChoice, ZoneSummary } from "@/records/venues";

type NewVenueChoice = Extract<VenueChoice, { newVenue: unknown }>;

const isSame = (one: string, other: string) => one.trim() === other.trim();

/** Adds a venue and a room of it, each only once however often they are tried. */
export function useAddVenue() {
  /** Its room may still be missing, and then only that is tried again. */
  const made = useRef<{ name: string; id: string }>(undefined);
  const venues = useAddOnce<FoundVenue, string>({
    read: async (name) => {
      const { exact, similar = [] } = await readNow("entities:findVenues", { text: name, limit: 8 });
      return exact ? [exact, ...similar] : similar;
    },
    idOf: ({ _id }) => _id,
    isFrom: ({ name }, sent) => isSame(name, sent),
  });
  const rooms = useAddOnce<ZoneSummary, { venueId: string; name: string }>({
    read: async ({ venueId }) => (await readNow("entities:venue", { venueId }))?.zones ?? [],
    idOf: ({ _id }) => _id,
    isFrom: ({ name }, sent) => isSame(name, sent.name),
  });

  async function addVenue({ newVenue, nameOnly, anyway }: NewVenueChoice): Promise<string> {
    const { name } = newVenue;
    if (made.current?.name === name) return made.current.id;
    const added = await venues.add(name, () => save("entities:createVenue", { ...newVenue, nameOnly, anyway }));
    if (added.entry && !isSame(added.sent, name))
      throw new Error(`“${added.sent}” was added after all. Save again to add “${name}”, too.`);
    const id = added.entry ? added.entry._id : added.answer;
    made.current = { name, id };
    return id;
  }

  async function addRoom(venueId: string, name: string): Promise<void> {
    const add = () => rooms.add({ venueId, name }, () => save("entities:createZone", { venueId, name }));
    const added = await add();
    // What an earlier try has left may be another room, from before the user thought better of it.
    if (added.entry && !(added.sent.venueId === venueId && isSame(added.sent.name, name))) await add();
  }

  return { addVenue, addRoom };
}
