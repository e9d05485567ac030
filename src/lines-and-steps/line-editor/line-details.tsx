import { useRole } from "@/app-frame/roles";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import type { LineView } from "../line-records/line-view";
import { MaterialSection } from "../material-picker/material-section";
import { FieldGroup } from "./field-group";
import { mayPrice } from "./line-changes";
import { LineFields } from "./line-fields";
import { type LineForm, withMaterial } from "./line-form";
import { PriceFields } from "./price-fields";
import { DiffersFromProduct, ProductField } from "./product-field";

interface LineDetailsProps {
  view: LineView;
  sheet: RecordForm<LineForm>;
  onSave: () => void;
  busy: boolean;
}

/** The form of a line or part that is there. */
export function LineDetails({ view: { line, partOf, jobId }, sheet, onSave, busy }: LineDetailsProps) {
  const { field, prices, runJobs } = useRole();
  const { values, opened, set } = sheet;
  const isPart = !!partOf;
  return (
    <>
      <FieldGroup title={isPart ? "This part" : "What it is"}>
        <LineFields sheet={sheet} nameLabel={isPart ? "Name" : undefined}>
          {field("code") && (
            <Field
              label="ID"
              placeholder="e.g. 12"
              hint={isPart ? undefined : "Its number on the quote and job sheet"}
              value={values.code}
              onChangeText={(code) => set({ code })}
              autoCapitalize="none"
              editable={runJobs}
            />
          )}
          {!isPart && field("product") && <ProductField line={line} />}
          <DiffersFromProduct line={line} />
        </LineFields>
      </FieldGroup>
      {field("material") && runJobs && (
        <MaterialSection
          value={values.material}
          onChange={(pick) => set(withMaterial(opened, pick))}
          listOnly={Array.isArray(line.attributes?.route_materials)}
        />
      )}
      {mayPrice({ field, prices, isPart }) && <PriceFields line={line} jobId={jobId} sheet={sheet} />}
      <Button label="Save" busy={busy} onPress={onSave} />
    </>
  );
}
