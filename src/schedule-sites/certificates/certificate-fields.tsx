import { CERTIFICATE_KINDS } from "@/records/certificates";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { PickField } from "@/screen-kit/choosing/pick-field";
import { Field } from "@/screen-kit/field";
import { useAction } from "@/screen-kit/use-action";
import { type CertificateValues, kindLabel, venueOf } from "./certificate-values";
import { DateRow } from "./date-row";
import { useChooseVenue } from "./use-choose-venue";

interface CertificateFieldsProps {
  values: CertificateValues;
  set: (changes: Partial<CertificateValues>) => void;
  isNew: boolean;
}

/** What there is to say about a certificate. */
export function CertificateFields({ values, set, isNew }: CertificateFieldsProps) {
  const { kind, name, number, note, doneOn, expiresOn } = values;
  const venue = venueOf(values);
  const isInduction = kind === "induction";
  const choose = useChooser();
  const chooseVenue = useChooseVenue();
  const pickingKind = useAction(async () => {
    const options = CERTIFICATE_KINDS.map((one) => ({ ...one, current: one.key === kind }));
    const picked = await choose({ title: "What is it?", options });
    if (picked) set({ kind: picked });
  });
  const pickingVenue = useAction(async () => set({ venue: await chooseVenue(venue) }));
  return (
    <>
      <PickField label="What it is" value={kindLabel(kind)} onPress={pickingKind.run} />
      {isInduction && (
        <PickField
          label="Venue"
          value={venue?.name}
          placeholder="Pick the venue"
          hint="The place it lets you work at."
          onPress={pickingVenue.run}
        />
      )}
      <Field
        label={kind === "other" || (isInduction && !venue) ? "What it says" : "Name (optional)"}
        value={name}
        onChangeText={(typed) => set({ name: typed })}
        placeholder={namePlaceholder(values)}
      />
      <Field
        label="Card or licence number"
        value={number}
        onChangeText={(typed) => set({ number: typed })}
        autoCapitalize="characters"
        autoCorrect={false}
      />
      <DateRow label="Done on" value={doneOn} onChange={(day) => set({ doneOn: day })} />
      <DateRow
        label="Runs out"
        value={expiresOn}
        onChange={(day) => set({ expiresOn: day })}
        hint={isNew && isInduction ? "Leave it empty and the venue's usual length fills it in." : undefined}
      />
      <Field label="Note" value={note} onChangeText={(typed) => set({ note: typed })} multiline />
    </>
  );
}

function namePlaceholder(values: CertificateValues): string | undefined {
  if (values.kind === "other") return "e.g. Confined spaces";
  if (values.kind !== "induction") return kindLabel(values.kind);
  const venue = venueOf(values);
  return venue ? `${venue.name} induction` : "e.g. Online contractor induction";
}
