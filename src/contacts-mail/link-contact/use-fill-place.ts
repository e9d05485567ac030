import { useRef } from "react";
import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import type { ExistingMatch } from "@/records/contacts";
import { ask } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit-field";
import { useLeaveScreen } from "@/screen-kit/leave-screen";
import { useAction } from "@/screen-kit/use-action";
import { firstName } from "@/screen-kit/words";
import { linkMode, type Picked } from "./link-modes";
import type { LinkContactParams } from "./open-link-contact";
import type { TypedPerson } from "./typed-person";

/** Puts a contact into the place that the picker was opened for, and closes the picker. One save at a time. */
export function useFillPlace(at: LinkContactParams) {
  const leave = useLeaveScreen();
  const { run, busy } = useAction((save: () => Promise<void>) => save());
  const mode = linkMode(at);
  /** Who was added by a try that then failed to put them in their place, and what it had sent. */
  const added = useRef<{ sent: string; picked: Picked }>(undefined);

  async function finish(name: string, answer: unknown) {
    // The screen below must show them as soon as this one closes.
    await refreshReads();
    leave();
    if (at.for === "venue" && typeof answer === "string") askWhatTheyLookAfter(at, name, answer);
  }

  const pick = async (picked: Picked) => finish(picked.name, await mode.save(at, picked));

  async function addNew(typed: TypedPerson, worksAtCustomer: boolean) {
    const person = filledIn(typed);
    if (!person.name) throw new Error("What's their name?");
    const { name, email } = person;
    const parentId = (worksAtCustomer && at.customerId) || undefined;
    const sent = JSON.stringify({ ...person, parentId });
    if (added.current?.sent === sent) return pick(added.current.picked);
    const match = await rpc("query", "entities:findExisting", { kind: "person", name, email });
    const way = match ? await askWhetherSame(match) : "new";
    if (!way) return;
    if (match && way === "use") return pick({ _id: match.id, name: match.name });
    if (at.for === "venue") {
      const { venueId = "" } = at;
      return finish(name, await rpc("mutation", "entities:setVenueContact", { venueId, ...person }));
    }
    const _id = await rpc("mutation", "entities:create", {
      ...person,
      kind: "person",
      parentId,
      userEdit: true,
      // Where there is a match, the user has just said that it is somebody else.
      onlyIfNew: !match,
    });
    added.current = { sent, picked: { _id, name } };
    return pick(added.current.picked);
  }

  return {
    busy,
    pick: (picked: Picked) => run(() => pick(picked)),
    addNew: (typed: TypedPerson, worksAtCustomer: boolean) => run(() => addNew(typed, worksAtCustomer)),
  };
}

const filledIn = ({ name, email, phone }: TypedPerson) => ({
  name: name.trim(),
  email: email.trim().toLowerCase() || undefined,
  phone: phone.trim() || undefined,
});

/** Whether the one on file is meant. An e-mail address belongs to one person, a name may be shared. */
function askWhetherSame({ name, how }: ExistingMatch): Promise<"new" | "use" | null> {
  const use = `Use ${firstName(name)}`;
  return how === "email"
    ? ask(`${name} already has that email`, "Use them instead of adding a second person?", { use })
    : ask(`${name} is already in Zovri`, "Is it them? Two people can share a name.", { new: "Add someone new", use });
}

const askWhatTheyLookAfter = ({ venueId = "", name: venue }: LinkContactParams, person: string, contactId: string) =>
  editField({
    title: "What they look after",
    label: `${person} at ${venue || "the venue"}`,
    path: "entities:setVenueContact",
    args: { venueId, contactId },
    key: "role",
    hint: "e.g. Venue manager, Loading dock. Leave empty if you're not sure.",
  });
