import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { readKey } from "@/app-frame/reading/use-rpc";
import { editField } from "@/screen-kit/edit/edit-field";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { linkMode } from "./link-modes";
import { NewPerson, type PersonForm, personIn } from "./new-person";
import type { LinkContactParams } from "./open-link-contact";
import { PickContact } from "./pick-contact";
import { parseTypedPerson } from "./typed-person";
import { type Filled, useFillPlace } from "./use-fill-place";

/** Picks the company or the person for one place on a job, a venue or a contact, or adds that person. */
export function LinkContact() {
  const params = useLocalSearchParams<LinkContactParams>();
  const mode = linkMode(params);
  const { pick, addNew, forgetNew } = useFillPlace(params);
  const [typed, setTyped] = useState(params.typed ?? "");
  const [isNew, setIsNew] = useState(false);
  /** Nothing until more is typed about them than the search says. */
  const [changed, setChanged] = useState<PersonForm>();
  const person = changed ?? { ...parseTypedPerson(typed), worksAtCustomer: true };

  const form = useFormScreen({
    changed: !!changed,
    back: isNew ? () => setIsNew(false) : undefined,
    save: (fill: () => Promise<Filled | false>) => fill(),
    next: (filled) => askWhatTheyLookAfter(params, filled),
  });
  return (
    <>
      <Stack.Screen options={{ title: isNew ? "Someone new" : mode.title }} />
      <Page>
        {isNew ? (
          <NewPerson
            mode={mode}
            params={params}
            person={person}
            onChange={(next) => {
              if (next.name !== person.name) forgetNew();
              setChanged(next);
            }}
            onAdd={() => form.save(() => addNew(personIn(person, params)))}
            busy={form.busy}
            onBack={() => setIsNew(false)}
          />
        ) : (
          <PickContact
            mode={mode}
            params={params}
            typed={typed}
            onType={(text) => {
              setTyped(text);
              setChanged(undefined);
            }}
            onPick={(picked) => form.save(() => pick(picked))}
            onNew={() => setIsNew(true)}
          />
        )}
      </Page>
    </>
  );
}

function askWhatTheyLookAfter({ venueId = "", name: venue }: LinkContactParams, { name, entry }: Filled): void {
  if (!entry?.id) return;
  const { id: contactId, role } = entry;
  editField({
    title: "What they look after",
    label: `${name} at ${venue || "the venue"}`,
    value: role,
    path: "entities:setVenueContact",
    args: { venueId, contactId },
    record: { of: readKey("entities:venue", { venueId }), at: ["contacts", contactId] },
    key: "role",
    hint: "e.g. Venue manager, Loading dock. Leave empty if you're not sure.",
  });
}
