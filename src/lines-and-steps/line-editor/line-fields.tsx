import type { ReactNode } from "react";
import { useRole } from "@/app-frame/roles";
import { isSided, SIDED_WORDS } from "@/records/lines";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { PickField } from "@/screen-kit/choosing/pick-field";
import { Field } from "@/screen-kit/field";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { SideBySide } from "@/screen-kit/side-by-side";
import type { LineForm } from "./line-form";

interface LineFieldsProps {
  sheet: RecordForm<LineForm>;
  nameLabel?: string;
  namePlaceholder?: string;
  /** The name takes the keyboard at once. */
  focus?: boolean;
  /** Stands below the name. */
  children?: ReactNode;
}

const SIZES = [
  { name: "quantity", label: "How many", field: "quantity" },
  { name: "width", label: "Width (mm)", field: "width" },
  { name: "height", label: "Height (mm)", field: "height" },
] as const;

/** What a line is: its name, how many, how large, its sides and its details, as far as the role sees them. */
export function LineFields({
  sheet: { values, set },
  nameLabel = "What is it?",
  namePlaceholder = "e.g. Shopfront sign",
  focus,
  children,
}: LineFieldsProps) {
  const { field, runJobs } = useRole();
  const sizes = SIZES.filter((one) => field(one.field));
  return (
    <>
      <Field
        label={nameLabel}
        placeholder={namePlaceholder}
        value={values.name}
        onChangeText={(name) => set({ name })}
        autoFocus={focus}
        editable={runJobs}
      />
      {children}
      {sizes.length > 0 && (
        <SideBySide>
          {sizes.map(({ name, label }) => (
            <Field
              key={name}
              label={label}
              value={values[name]}
              onChangeText={(typed) => set({ [name]: typed })}
              keyboardType="number-pad"
              editable={runJobs}
            />
          ))}
        </SideBySide>
      )}
      {field("material") && (
        <SidesField value={values.sided} onChange={(sided) => set({ sided })} disabled={!runJobs} />
      )}
      {field("description") && (
        <Field
          label="Details"
          placeholder="Finish, colours, fixings…"
          value={values.specification}
          onChangeText={(specification) => set({ specification })}
          multiline
          editable={runJobs}
        />
      )}
    </>
  );
}

const NOT_SAID = "Not said";

interface SidesFieldProps {
  value: LineForm["sided"];
  onChange: (sided: LineForm["sided"]) => void;
  disabled: boolean;
}

function SidesField({ value, onChange, disabled }: SidesFieldProps) {
  const choose = useChooser();
  const pick = async () => {
    const all = [["", NOT_SAID], ...Object.entries(SIDED_WORDS)] as const;
    const options = all.map(([key, label]) => ({ key, label, current: key === value }));
    const picked = await choose({ title: "Printed sides", options });
    if (picked !== null) onChange(isSided(picked) ? picked : "");
  };
  const words = value ? SIDED_WORDS[value] : NOT_SAID;
  return <PickField label="Printed sides" value={words} onPress={pick} disabled={disabled} />;
}
