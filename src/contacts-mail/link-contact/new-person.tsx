import { useState } from "react";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { Toggle } from "@/screen-kit/toggle";
import type { LinkMode } from "./link-modes";
import type { LinkContactParams } from "./open-link-contact";
import type { TypedPerson } from "./typed-person";

interface NewPersonProps {
  mode: LinkMode;
  params: LinkContactParams;
  /** What the search already says about them. */
  start: TypedPerson;
  onAdd: (person: TypedPerson, worksAtCustomer: boolean) => void;
  busy: boolean;
  onBack: () => void;
}

/** Somebody who isn't on file yet. */
export function NewPerson({ mode, params, start, onAdd, busy, onBack }: NewPersonProps) {
  const [person, setPerson] = useState(start);
  const [worksThere, setWorksThere] = useState(true);
  const { customerId, customerName } = params;
  const worksAt = `Works at ${customerName}`;
  const type = (part: keyof TypedPerson) => (text: string) => setPerson({ ...person, [part]: text });
  return (
    <>
      <Field
        label="Name"
        placeholder="Noor Vale"
        value={person.name}
        onChangeText={type("name")}
        autoFocus={!start.name}
        autoCapitalize="words"
      />
      <Field
        label="Email (optional)"
        value={person.email}
        onChangeText={type("email")}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
      />
      <Field
        label={params.for === "install" ? "Mobile (optional)" : "Phone (optional)"}
        value={person.phone}
        onChangeText={type("phone")}
        keyboardType="phone-pad"
      />
      {mode.fromCustomer && !!customerId && !!customerName && (
        <Section>
          <Row
            title={worksAt}
            right={<Toggle accessibilityLabel={worksAt} value={worksThere} onValueChange={setWorksThere} />}
            chevron={false}
            onPress={() => setWorksThere(!worksThere)}
          />
        </Section>
      )}
      <Button label={mode.addLabel ?? ""} busy={busy} onPress={() => onAdd(person, worksThere)} />
      <Button label="Back" kind="plain" disabled={busy} onPress={onBack} />
    </>
  );
}
