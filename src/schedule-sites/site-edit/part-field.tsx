/*
 * Draws the input for one field of a site part, picked by the field's kind. PartField looks the
 * kind up in a table of small render functions, which pass label and value to a shared input and
 * hand changes back through onChange. The caller holds the value, and sends in the venue's site
 * for fields that choose among its docks or lifts.
 */
import type { ReactNode } from "react";
import type { VenueSite } from "@/records/venue-site";
import { Field } from "@/screen-kit/field";
import { TYPED_AS } from "@/screen-kit/typed-as";
import { ChoiceField, YesNoField } from "../site-fields/choice-field";
import { clockTyped } from "../site-fields/clock-typed";
import { HoursField } from "../site-fields/hours-field";
import { LinesField } from "../site-fields/lines-field";
import { NumberField } from "../site-fields/number-field";
import type { FieldKind, FieldValues, SiteField } from "./part-form";

interface DrawnField<Kind extends FieldKind> {
  field: Extract<SiteField, { kind: Kind }>;
  value: FieldValues[Kind];
  onChange: (value: FieldValues[Kind]) => void;
  /** What is known of the venue that the zone is in. */
  ofVenue?: VenueSite;
}

/**
 * The mapped type asks for an entry per kind, so a kind added to SiteField doesn't compile until
 * it is drawn here.
 */
const DRAWN: { [Kind in FieldKind]: (props: DrawnField<Kind>) => ReactNode } = {
  text: ({ field: { label, placeholder, multiline }, value, onChange }) => (
    <Field label={label} placeholder={placeholder} multiline={multiline} value={value} onChangeText={onChange} />
  ),
  website: ({ field, value, onChange }) => (
    <Field label={field.label} value={value} onChangeText={onChange} {...TYPED_AS.url} />
  ),
  clock: ({ field: { label, placeholder }, value, onChange }) => (
    <Field
      label={label}
      placeholder={placeholder}
      value={value}
      onChangeText={(typed) => onChange(clockTyped(typed))}
      keyboardType="numbers-and-punctuation"
    />
  ),
  number: ({ field: { label, unit, hint }, value, onChange }) => (
    <NumberField label={label} unit={unit} hint={hint} value={value} onChange={onChange} />
  ),
  "yes-no": ({ field, value, onChange }) => <YesNoField label={field.label} value={value} onChange={onChange} />,
  // An answer of no becomes undefined, because false isn't among the values that this kind can
  // hold.
  yes: ({ field, value, onChange }) => (
    <YesNoField label={field.label} value={value} onChange={(answer) => onChange(answer || undefined)} />
  ),
  choice: ({ field, value, onChange }) => (
    <ChoiceField label={field.label} value={value} options={field.options} onChange={onChange} />
  ),
  "of-venue": ({ field, value, onChange, ofVenue }) => {
    // A zone keeps the id of its dock or lift, so entries without an id can't be offered. One
    // without a name shows its id, and without a venue the list is empty.
    const options = (ofVenue?.[field.from] ?? []).flatMap(({ id, name }) => (id ? { key: id, label: name ?? id } : []));
    return <ChoiceField label={field.label} value={value} options={options} onChange={onChange} />;
  },
  hours: ({ field, value, onChange }) => <HoursField label={field.label} value={value} onChange={onChange} />,
  lines: ({ field: { label, placeholder }, value, onChange }) => (
    <LinesField label={label} placeholder={placeholder} value={value} onChange={onChange} />
  ),
};

type AnyField = Omit<DrawnField<FieldKind>, "onChange"> & { onChange: (value: FieldValues[FieldKind]) => void };

/** One field of a part, drawn as its kind asks. */
export function PartField(props: AnyField) {
  // The compiler can't tell that value and field are of the same kind once the kind is looked up,
  // hence the cast. The caller has to pair them.
  const Drawn = DRAWN[props.field.kind] as (props: AnyField) => ReactNode;
  return <Drawn {...props} />;
}
