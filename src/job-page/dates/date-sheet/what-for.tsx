import { StyleSheet, View } from "react-native";
import { BUILT_IN_TYPES, type JobDateType } from "@/records/job-dates";
import { ButtonChoice } from "@/screen-kit/choosing/button-choice";
import { PickedType, TypeGrid } from "@/screen-kit/jobs/type-choice";
import { Labelled } from "@/screen-kit/labelled";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { space } from "@/screen-kit/theme";
import type { JobDateParams } from "../open-date";
import { dayKinds, offeredTypes, type Support } from "./date-form";

interface WhatForProps {
  params: JobDateParams;
  type?: JobDateType;
  types: JobDateType[];
  support: Support;
  onPick: (typeKey: string | undefined) => void;
}

/** What the date is for. One that is on the job already can only turn from an install into a bump out and the like. */
export function WhatFor({ params, type, types, support, onPick }: WhatForProps) {
  // The business may have others, in an order of its own.
  usePushesOn(types !== BUILT_IN_TYPES);
  if (!type)
    return (
      <Labelled label="What's it for?">
        <TypeGrid types={offeredTypes(types, support)} onPick={onPick} hints />
      </Labelled>
    );
  if (!params.id)
    return (
      <View style={styles.picked}>
        <PickedType type={type} onClear={() => onPick(undefined)} />
      </View>
    );
  const kinds = dayKinds(params, type.key, types, support);
  if (kinds.length < 2) return null;
  return (
    <Labelled label="What is this day?">
      <ButtonChoice options={kinds} value={type.key} onChange={onPick} />
    </Labelled>
  );
}

const styles = StyleSheet.create({
  picked: { gap: space.md },
});
