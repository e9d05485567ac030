import { useRef } from "react";
import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import { showAlert } from "@/platform/alert";
import { venueContacts } from "./link-modes";
import type { LinkContactParams } from "./open-link-contact";

export interface NewPerson {
  name: string;
  email?: string;
  phone?: string;
  /** The company that they work at. */
  parentId?: string;
}

interface Known {
  id?: string;
  name?: string;
}

/**
 * Adds somebody new, once: whoever was added by an earlier try, which then failed or got no answer, is used. At a venue
 * they are added together with the venue's entry for them, and the id is that of the entry.
 */
export function useAddPerson({ for: place, venueId = "" }: LinkContactParams) {
  const isAtVenue = place === "venue";
  const once = useAddOnce<Known, NewPerson>({
    read: ({ name }) => (isAtVenue ? venueContacts(venueId) : peopleNamed(name)),
    idOf: ({ id = "" }) => id,
    isFrom: (known, { name }) => known.name === name,
  });
  const added = useRef<{ id: string; sent: NewPerson }>(undefined);

  const create = ({ name, email, phone, parentId }: NewPerson, onlyIfNew: boolean): Promise<string> =>
    isAtVenue
      ? save("entities:setVenueContact", { venueId, name, email, phone })
      : save("entities:create", { kind: "person", name, email, phone, parentId, onlyIfNew, userEdit: true });

  /**
   * @param hasNamesake There is another by that name, and the user has said that this is somebody else. Nothing where that
   * couldn't be read.
   */
  async function add(person: NewPerson, hasNamesake?: boolean): Promise<string> {
    if (!added.current) {
      const known = isAtVenue || hasNamesake !== false ? undefined : [];
      const one = await once.add(person, () => create(person, !hasNamesake), known);
      added.current = one.entry ? { id: one.entry.id ?? "", sent: one.sent } : { id: one.answer, sent: person };
    }
    const { id, sent } = added.current;
    if (JSON.stringify(sent) !== JSON.stringify(person))
      showAlert(`${person.name} was added already`, "With the details you had typed first. Change them on their page.");
    return id;
  }

  /** Another name stands for somebody else. */
  function forget() {
    once.forget();
    added.current = undefined;
  }

  return { add, forget, isAdded: () => !!added.current };
}

async function peopleNamed(text: string): Promise<Known[]> {
  const hits = await readNow("entities:find", { text, kind: "person", limit: 50, recent: false });
  return hits.map(({ _id, name }) => ({ id: _id, name }));
}
