import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface TimeRowProps {
  label: string;
  on: boolean;
  onToggle: (on: boolean) => void;
  value: Date;
  onChange: (value: Date) => void;
}

/** A time of day that can be left out. */
export function TimeRow(_props: TimeRowProps) {
  return <SectionNotBuiltYet name="Time" />;
}
