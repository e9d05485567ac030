import type { ReactNode } from "react";
import { openLink } from "@/platform/links";
import { editField, type HoldingRecord } from "@/screen-kit/edit/edit-field";
import { Fact } from "./fact";
import { Rows } from "./rows";
import type { TypedKind } from "./typed-as";

/** A text of a record, to read, to use and to change. */
export interface RecordFact {
  label: string;
  /** Stands over the field when the value is changed; left out, the label does. */
  asks?: string;
  /** Where the value is kept. */
  field: "name" | "phone" | "email" | "domain" | "notes" | `attributes.${string}`;
  value?: string;
  /** Its name in the read that it comes from, where that isn't the last part of `field`. */
  as?: string;
  multiline?: boolean;
  required?: boolean;
  type?: TypedKind;
  hint?: string;
  /** Uses the value, and says what that does. */
  open?: { words: string; link: (value: string) => string };
  /** The value is an address, and the drive there is worth knowing. */
  drive?: boolean;
}

interface RecordFactsProps {
  entityId: string;
  facts: RecordFact[];
  /** The `readKey` of the read that they come from; left out, it is the record's own. */
  of?: HoldingRecord["of"];
  /** Further rows under them. */
  children?: ReactNode;
}

/** What is known of a record, as the rows of a section. */
export const RecordFacts = ({ entityId, facts, of, children }: RecordFactsProps) => (
  <Rows>
    {facts.map((fact) => (
      <OneFact key={fact.label} entityId={entityId} fact={fact} of={of} />
    ))}
    {children}
  </Rows>
);

function OneFact({ entityId, fact, of }: Pick<RecordFactsProps, "entityId" | "of"> & { fact: RecordFact }) {
  const { label, asks = label, field, value, as, open, drive, ...typing } = fact;
  const change = () =>
    editField({
      ...typing,
      title: label,
      label: asks,
      value,
      path: "entities:update",
      args: { entityId, userEdit: true },
      key: field,
      record: of && { of, as },
    });
  return (
    <Fact
      label={label}
      value={value}
      onPress={change}
      onOpen={open && value ? () => openLink(open.link(value)) : undefined}
      opens={open?.words}
      drive={drive ? value : undefined}
    />
  );
}
