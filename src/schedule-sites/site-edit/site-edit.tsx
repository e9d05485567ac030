/*
 * Shows the form for one part of a venue's or zone's site, and saves or removes that part.
 * SiteEdit reads the site and checks the address, OpenedPart fixes which part is meant, and
 * PartSheet holds the form. The part is looked up by its place once, when the site has been read;
 * from then on saving and removing go by that remembered part. Saving and removing each disable
 * the other's button while they run.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { VenueSiteReply } from "@/records/venue-site";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useOpenedRead } from "@/screen-kit/saving/use-opened";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { Empty } from "@/screen-kit/screen-states";
import { useAction } from "@/screen-kit/use-action";
import { type PartOnScreen, partOnScreen } from "./next-site";
import type { SiteEditParams } from "./open-site-edit";
import { PartField } from "./part-field";
import { formOf } from "./part-form";
import { type PartOfSite, SITE_PART_TITLES } from "./site-parts";
import { useSavePart } from "./use-save-part";

/** Writes down one part of what is known of a venue or a zone. */
export function SiteEdit() {
  const { entityId, part, index } = useLocalSearchParams<SiteEditParams>();
  const read = useOpenedRead(useRpc("venueSite:get", { entityId }));
  // The part comes from the address and can be any text. Checking own keys also turns down names
  // that every object inherits, such as "toString". It stands after the hooks, which have to run
  // on each render.
  if (!Object.hasOwn(SITE_PART_TITLES, part)) return <Empty title="This isn't here any more" />;
  const { title, list } = SITE_PART_TITLES[part];
  // The index is still text here: "0" is truthy and opens the first entry, while "" or a missing
  // one adds a new entry.
  const isNew = !!list && !index;
  return (
    <>
      <Stack.Screen options={{ title: isNew ? `Add ${title.toLowerCase()}` : title }} />
      <Loaded read={read}>
        {(reply) => (
          <OpenedPart entityId={entityId} part={part} index={index ? Number(index) : undefined} reply={reply} />
        )}
      </Loaded>
    </>
  );
}

interface OpenedPartProps extends Pick<SiteEditParams, "entityId" | "part"> {
  index?: number;
  reply: VenueSiteReply;
}

function OpenedPart({ entityId, part, index, reply }: OpenedPartProps) {
  // Places shift when others add or remove something, so the part is found by its place only once.
  const [onScreen] = useState(() => partOnScreen(reply.site ?? {}, part, index));
  // Reached when the list has no entry at this place, such as index 2 in a list of two docks.
  if (!onScreen) return <Empty title="This isn't here any more" body="Somebody has taken it off." />;
  return <PartSheet entityId={entityId} onScreen={onScreen} reply={reply} />;
}

interface PartSheetProps {
  entityId: string;
  onScreen: PartOnScreen;
  reply: VenueSiteReply;
}

function PartSheet({ entityId, onScreen, reply }: PartSheetProps) {
  const { part, opened } = onScreen;
  const { title, fields }: PartOfSite = SITE_PART_TITLES[part];
  // A new part has nothing opened, so formOf starts each field empty.
  const form = useRecordForm(() => formOf(fields, opened));
  const saving = useSavePart(entityId, onScreen, form);
  const screen = useFormScreen({ changed: form.changed.length > 0, save: saving.save });

  // The question uses the name as typed so far, saved or not. A blank name falls back to the
  // title, which gives "Remove goods lift?".
  const called = (typeof form.values.name === "string" && form.values.name.trim()) || title;
  const removal = useAction(async () => {
    const question = `Remove ${called.toLowerCase()}?`;
    if (!(await confirm(question, "Jobs at this place stop showing it.", "Remove"))) return;
    // The screen is left only once the removal has gone through; if it throws, leave isn't reached
    // and the form stays open.
    await saving.remove();
    screen.leave();
  });

  return (
    <Page>
      {fields.map((field) => (
        <PartField
          key={field.key}
          field={field}
          value={form.values[field.key]}
          onChange={(value) => form.set({ [field.key]: value })}
          ofVenue={reply.venue?.site}
        />
      ))}
      <Button label="Save" busy={screen.busy} disabled={removal.busy} onPress={screen.save} />
      {opened && part !== "zone" && (
        <Button
          label={`Remove ${title.toLowerCase()}`}
          kind="danger"
          busy={removal.busy}
          disabled={screen.busy}
          onPress={removal.run}
        />
      )}
      <Button label="Cancel" kind="plain" disabled={screen.busy || removal.busy} onPress={screen.leave} />
    </Page>
  );
}
