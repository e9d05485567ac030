import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Section } from "@/screen-kit/section";
import { SwitchRow } from "@/screen-kit/switch-row";
import { TYPED_AS } from "@/screen-kit/typed-as";
import type { LinkMode } from "./link-modes";
import type { LinkContactParams } from "./open-link-contact";
import type { TypedPerson } from "./typed-person";
import type { NewPerson as Person } from "./use-add-person";

export interface PersonForm extends TypedPerson {
  worksAtCustomer: boolean;
}

export const personIn = (
  { name, email, phone, worksAtCustomer }: PersonForm,
  { customerId }: LinkContactParams,
): Person => ({
  name: name.trim(),
  email: email.trim().toLowerCase() || undefined,
  phone: phone.trim() || undefined,
  parentId: (worksAtCustomer && customerId) || undefined,
});

interface NewPersonProps {
  mode: LinkMode;
  params: LinkContactParams;
  person: PersonForm;
  onChange: (person: PersonForm) => void;
  onAdd: () => void;
  busy: boolean;
  onBack: () => void;
}

/** Somebody who isn't on file yet. */
export function NewPerson({ mode, params, person, onChange, onAdd, busy, onBack }: NewPersonProps) {
  const { customerId, customerName } = params;
  const { name, email, phone, worksAtCustomer } = person;
  const worksAt = `Works at ${customerName}`;
  return (
    <>
      <Field
        label="Name"
        placeholder="Noor Vale"
        value={name}
        onChangeText={(text) => onChange({ ...person, name: text })}
        autoFocus={!name}
        {...TYPED_AS.name}
      />
      <Field
        label="Email (optional)"
        value={email}
        onChangeText={(text) => onChange({ ...person, email: text })}
        {...TYPED_AS.email}
      />
      <Field
        label={params.for === "install" ? "Mobile (optional)" : "Phone (optional)"}
        value={phone}
        onChangeText={(text) => onChange({ ...person, phone: text })}
        {...TYPED_AS.phone}
      />
      {mode.fromCustomer && !!customerId && !!customerName && (
        <Section>
          <SwitchRow
            title={worksAt}
            on={worksAtCustomer}
            onChange={(on) => onChange({ ...person, worksAtCustomer: on })}
          />
        </Section>
      )}
      <Button label={mode.addLabel ?? ""} busy={busy} onPress={onAdd} />
      <Button label="Back" kind="secondary" disabled={busy} onPress={onBack} />
    </>
  );
}
