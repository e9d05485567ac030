import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { KeyboardScreen, Page } from "@/screen-kit/page";
import { linkMode } from "./link-modes";
import { NewPerson } from "./new-person";
import type { LinkContactParams } from "./open-link-contact";
import { PickContact } from "./pick-contact";
import { parseTypedPerson } from "./typed-person";
import { useFillPlace } from "./use-fill-place";

/** Picks the company or the person for one place on a job, a venue or a contact, or adds that person. */
export function LinkContact() {
  const params = useLocalSearchParams<LinkContactParams>();
  const mode = linkMode(params);
  const { pick, addNew, busy } = useFillPlace(params);
  const [typed, setTyped] = useState(params.typed ?? "");
  const [isNew, setIsNew] = useState(false);
  return (
    <KeyboardScreen>
      <Stack.Screen options={{ title: isNew ? "Someone new" : mode.title }} />
      <Page>
        {isNew ? (
          <NewPerson
            mode={mode}
            params={params}
            start={parseTypedPerson(typed)}
            onAdd={addNew}
            busy={busy}
            onBack={() => setIsNew(false)}
          />
        ) : (
          <PickContact
            mode={mode}
            params={params}
            typed={typed}
            onType={setTyped}
            onPick={pick}
            onNew={() => setIsNew(true)}
          />
        )}
      </Page>
    </KeyboardScreen>
  );
}
