import { Fragment, type ReactNode } from "react";
import { Divider } from "@/screen-kit/divider";
import { Section } from "@/screen-kit/section";
import { PlaceRow, type Put } from "./place-row";
import type { VenueRow } from "./venue-rows";

interface PlacesProps {
  title: string;
  note?: string;
  rows: VenueRow[];
  put: Put;
  /** Stands in the section when there are no rows; without it the section is left out. */
  empty?: ReactNode;
}

/** A section of places to pick from. */
export function Places({ title, note, rows, put, empty }: PlacesProps) {
  if (!rows.length && !empty) return null;
  return (
    <Section title={title} note={note}>
      {rows.map((row, index) => (
        <Fragment key={row.key}>
          {index > 0 && <Divider />}
          <PlaceRow row={row} put={put} />
        </Fragment>
      ))}
      {!rows.length && empty}
    </Section>
  );
}
