import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { type MaterialType, onHandWords } from "@/records/materials";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Deletable, useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { archiveMaterial } from "./change-material";
import { DetailsSection } from "./material-details";
import { itemFacts, itemsInUse, itemTitle } from "./material-words";

/** One material: what it is called, how it is bought, and who sells it. */
export function MaterialPage() {
  return (
    <Deletable>
      <MaterialBody />
    </Deletable>
  );
}

function MaterialBody() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("materialTypes:get", { typeId: id });
  const prices = useRpc("pricing:mayISee").data === true;
  const refresh = useRefresh(read);

  return (
    <Loaded read={read} gone={<Empty title="This material isn't here any more" />}>
      {(material) => (
        <Page {...refresh}>
          <Stack.Screen options={{ title: material.name }} />
          {material.archived && <ArchivedSection />}
          <DetailsSection material={material} />
          <SuppliersSection material={material} prices={prices} />
          <Button
            label="Add a supplier item"
            icon="add"
            kind="secondary"
            onPress={() => openScreen("/materials/item", { typeId: id })}
          />
          {prices && !material.archived && <ArchiveButton typeId={id} />}
        </Page>
      )}
    </Loaded>
  );
}

const HIDDEN = "It's hidden from pickers. Jobs that used it keep it.";

const ArchivedSection = () => (
  <Section>
    <Row title="Archived" subtitle={HIDDEN} whole />
  </Section>
);

function SuppliersSection({ material, prices }: { material: MaterialType; prices: boolean }) {
  const items = itemsInUse(material);
  return (
    <Section title="From suppliers" plain={!items.length}>
      {items.length ? (
        <Rows>
          {items.map((item) => (
            <Row
              key={item._id}
              title={itemTitle(item)}
              subtitle={itemFacts(item, prices)}
              whole
              detail={onHandWords([item])}
              onPress={() => openScreen("/materials/item", { typeId: material._id, itemId: item._id })}
            />
          ))}
        </Rows>
      ) : (
        <Empty
          icon="storefront-outline"
          title="No suppliers yet"
          body="Add who you buy this from and what they charge."
        />
      )}
    </Section>
  );
}

function ArchiveButton({ typeId }: { typeId: string }) {
  const archiveAndLeave = useDeleteAndLeave();
  const { run, busy } = useAction(async () => {
    if (await confirm("Archive this material?", HIDDEN, "Archive"))
      await archiveAndLeave(() => archiveMaterial(typeId));
  });
  return <Button label="Archive material" kind="danger" busy={busy} onPress={run} />;
}
