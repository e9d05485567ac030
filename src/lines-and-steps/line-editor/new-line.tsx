import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useEffect, useEffectEvent } from "react";
import type { LineParams } from "@/app-frame/opening/open-line";
import { useRole } from "@/app-frame/roles";
import type { MaterialPick } from "@/records/material-picks";
import { NO_MATERIAL } from "@/records/material-picks";
import { Button } from "@/screen-kit/button";
import { Hint } from "@/screen-kit/hint";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { MaterialSection } from "../material-picker/material-section";
import { useMaterialPicker } from "../material-picker/use-material-picker";
import { useEstimate } from "./estimate";
import { LineFields } from "./line-fields";
import { madeOf, NEW_LINE } from "./line-form";
import { useAddLine } from "./use-add-line";

/** Puts another line on a job: one that is typed in, or one that starts from what it is made of. */
export function NewLine() {
  const params = useLocalSearchParams<LineParams>();
  const { field, runJobs } = useRole();
  const sheet = useRecordForm(() => NEW_LINE);
  const { values, changed, set } = sheet;
  const add = useAddLine(params);
  const form = useFormScreen({ changed: changed.length > 0, where: "on this line", save: () => add(values) });

  const fromMaterial = params.from === "material";
  const pickMaterial = (pick: MaterialPick) => set(fromMaterial ? madeOf(values, pick) : { material: pick });
  const material = <MaterialSection value={values.material} onChange={pickMaterial} listOnly={fromMaterial} />;
  useMaterialFirst(fromMaterial, pickMaterial);
  const estimate = useEstimate(params.jobId, fromMaterial ? values : NEW_LINE);

  return (
    <>
      <Stack.Screen options={{ title: fromMaterial ? "Add from a material" : "Add a line" }} />
      <Page>
        {fromMaterial && material}
        <LineFields
          sheet={sheet}
          namePlaceholder={fromMaterial ? (values.material.text ?? "Pick the material first") : undefined}
          focus={!fromMaterial}
        />
        {!fromMaterial && field("material") && runJobs && material}
        {estimate && <Hint>{estimate}</Hint>}
        {runJobs && <Button label="Add line" busy={form.busy} onPress={form.save} />}
      </Page>
    </>
  );
}

/** Asks for the material as the screen opens. */
function useMaterialFirst(isWanted: boolean, onPick: (pick: MaterialPick) => void): void {
  const { pick } = useMaterialPicker();
  const ask = useEffectEvent(async () => {
    const picked = await pick(NO_MATERIAL, { listOnly: true });
    if (picked) onPick(picked);
  });
  useEffect(() => {
    if (isWanted) ask();
  }, [isWanted]);
}
