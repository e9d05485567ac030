import type { ReactNode } from "react";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";

/** What a row of a picker says, and what a tap on it picks. */
export interface PickRow<Choice> {
  key: string;
  title: string;
  subtitle?: string;
  meta?: string;
  choice: Choice;
}

interface PickRowsProps<Choice> {
  title: string;
  note?: string;
  rows: PickRow<Choice>[];
  onPick: (choice: Choice) => Promise<void>;
  /** Stands in the section when there are no rows; without it the section is left out. */
  empty?: ReactNode;
}

/** A section of a picker that saves what is tapped and then closes. */
export function PickRows<Choice>({ title, note, rows, onPick, empty }: PickRowsProps<Choice>) {
  if (!rows.length && !empty) return null;
  return (
    <Section title={title} note={note}>
      <Rows>
        {rows.map((row) => (
          <Choosable key={row.key} row={row} onPick={onPick} />
        ))}
      </Rows>
      {!rows.length && empty}
    </Section>
  );
}

/** It shows that it is being saved, since the picker stays open until then. */
function Choosable<Choice>({ row, onPick }: { row: PickRow<Choice>; onPick: PickRowsProps<Choice>["onPick"] }) {
  const { title, subtitle, meta, choice } = row;
  const { run, busy } = useAction(() => onPick(choice));
  return (
    <Row
      title={title}
      subtitle={subtitle}
      meta={meta}
      whole
      detail={busy ? "Saving…" : undefined}
      chevron={false}
      onPress={run}
    />
  );
}
