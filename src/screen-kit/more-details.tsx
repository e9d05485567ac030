import type { AttributeDef, EntityAttributes } from "@/records/entities";
import { nameFieldKind } from "@/records/name-fields";
import { editField } from "@/screen-kit/edit/edit-field";
import { type DetailRow, detailRows } from "./detail-rows";
import { Fact } from "./fact";
import { Rows } from "./rows";
import { Section } from "./section";
import { useNow } from "./use-now";

interface MoreDetailsProps {
  attributes: EntityAttributes;
  /** The keys that the screen shows elsewhere. */
  shown: readonly string[];
  defs?: readonly AttributeDef[];
  /** The record, when its texts may be changed here. */
  entityId?: string;
  title?: string;
}

/** Every attribute of a record that its screen doesn't show elsewhere, folded away. */
export function MoreDetails({ attributes, shown, defs, entityId, title = "More details" }: MoreDetailsProps) {
  const rows = detailRows(attributes, shown, defs, useNow());
  if (rows.length === 0) return null;

  const change = ({ key, label, words, type, text }: DetailRow) => {
    if (entityId === undefined || text === undefined) return undefined;
    const isLooseName = nameFieldKind(key) !== undefined && !(`${key}_id` in attributes);
    return () =>
      editField({
        title: label,
        label,
        value: text,
        path: "entities:update",
        args: { entityId, userEdit: true },
        key: `attributes.${key}`,
        multiline: words.length > 40 || type === "longtext",
        type,
        same: isLooseName ? { place: "field", exceptId: entityId, key, label } : undefined,
      });
  };
  return (
    <Section title={`${title} · ${rows.length}`} fold="closed" remember={`details:${entityId ?? title}`}>
      <Rows>
        {rows.map((row) => (
          <Fact key={row.key} label={row.label} value={row.words} onPress={change(row)} />
        ))}
      </Rows>
    </Section>
  );
}
