import { queryCache } from "@/app-frame/query-cache";
import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import { readKey, readNow } from "@/app-frame/use-rpc";
import type { ContactRecord } from "@/records/contacts";
import { sayError } from "@/screen-kit/dialogs";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";

const TAGS = [
  { tag: "customer", words: "A customer" },
  { tag: "supplier", words: "A supplier" },
];

/** Whether a company buys from the business, or sells to it. */
export const ContactTags = ({ company: { _id, tags = [] } }: { company: ContactRecord }) => (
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

/** Of each company whose tags are being saved: what was tapped, and whether it then is that. */
const tapped = new Map<string, Map<string, boolean>>();

function turnTag(entityId: string, tag: string): void {
  // The last tap may not be drawn yet.
  const shown = queryCache.getQueryData(readKey("entities:getDetail", { entityId }))?.entity.tags ?? [];
  const taps = new Map(tapped.get(entityId)).set(tag, !shown.includes(tag));
  tapped.set(entityId, taps);
  const shows = shownIn("entities:getDetail", (detail) =>
    detail?.entity._id === entityId
      ? { ...detail, entity: { ...detail.entity, tags: withTaps(detail.entity.tags, taps) } }
      : detail,
  );
  // The whole list is saved, and a colleague may have changed it since this page was read.
  const newest = async () => {
    const detail = await readNow("entities:getDetail", { entityId });
    return { entityId, tags: withTaps(detail?.entity.tags, taps) };
  };
  saveAtOnce("entities:update", newest, { of: `${entityId} tags`, shows: [shows] })
    .catch(sayError)
    .finally(() => tapped.get(entityId) === taps && tapped.delete(entityId));
}

const withTaps = (tags: string[] = [], taps: Map<string, boolean>): string[] => [
  ...tags.filter((tag) => taps.get(tag) !== false),
  ...[...taps.keys()].filter((tag) => taps.get(tag) && !tags.includes(tag)),
];
