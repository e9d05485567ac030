import { queryCache } from "@/app-frame/query-cache";
import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import { readKey } from "@/app-frame/use-rpc";
import type { Entity } from "@/records/entities";
import { sayError } from "@/screen-kit/dialogs";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";

const TAGS = [
  { tag: "customer", words: "A customer" },
  { tag: "supplier", words: "A supplier" },
];

/** Whether a company buys from the business, or sells to it. */
export const ContactTags = ({ company: { _id, tags = [] } }: { company: Entity }) => (
  <Section title="They are">
    <Rows>
      {TAGS.map(({ tag, words }) => (
        <Row
          key={tag}
          title={words}
          detail={tags.includes(tag) ? "Yes" : "No"}
          chevron={false}
          onPress={() => turnTag(_id, tag)}
        />
      ))}
    </Rows>
  </Section>
);

function turnTag(entityId: string, tag: string): void {
  // The last tap may not be drawn yet, and the whole list is saved.
  const shown = queryCache.getQueryData(readKey("entities:getDetail", { entityId }))?.entity.tags ?? [];
  const tags = shown.includes(tag) ? shown.filter((other) => other !== tag) : [...shown, tag];
  const shows = shownIn("entities:getDetail", (detail) =>
    detail?.entity._id === entityId ? { ...detail, entity: { ...detail.entity, tags } } : detail,
  );
  saveAtOnce("entities:update", { entityId, tags }, { of: `${entityId} tags`, shows: [shows] }).catch(sayError);
}
