import { ToggleLine } from "../toggle-line";

interface TbcSwitchProps {
  on: boolean;
  onChange: (on: boolean) => void;
  note?: string;
}

/** Marks a day that isn't confirmed yet. */
export const TbcSwitch = (line: TbcSwitchProps) => (
  <ToggleLine label="TBC: not confirmed yet" spoken="TBC, not confirmed yet" {...line} />
);
