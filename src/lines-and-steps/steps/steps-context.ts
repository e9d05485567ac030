import type { Process } from "@/records/processes";
import type { RouteStep } from "@/records/steps";
import type { useChooser } from "@/screen-kit/choosing/chooser";
import type { useMaterialPicker } from "../material-picker/use-material-picker";
import type { StepPlace } from "./use-add-step";

/** What the changes to a line's steps depend on, beside the step. */
export interface StepsContext {
  /** The line or part. */
  itemId: string;
  /** All of its steps, in their order. */
  steps: readonly RouteStep[];
  /** Nothing until they have been read. */
  processes?: readonly Process[];
  choose: ReturnType<typeof useChooser>;
  pickMaterial: ReturnType<typeof useMaterialPicker>["pick"];
  addStep: (place: StepPlace) => void;
}
