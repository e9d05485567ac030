import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { SupplierItem } from "@/records/materials";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Loaded, useUnlessRefused } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Deletable, useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useOpened, useOpenedRead } from "@/screen-kit/saving/use-opened";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { Empty } from "@/screen-kit/screen-states";
import { useAction } from "@/screen-kit/use-action";
import { archiveItem } from "./change-material";
import { ItemFields } from "./item-fields";
import { formOf } from "./item-form";
import { useSaveItem } from "./use-save-item";

type ItemParams = {
  typeId?: string;
  /** Nothing for a new one. */
  itemId?: string;
};

/** Adds what a supplier sells as a material, or changes it. */
export function ItemEditor() {
  return (
    <Deletable>
      <ItemBody />
    </Deletable>
  );
}

function ItemBody() {
  const { typeId = "", itemId } = useLocalSearchParams<ItemParams>();
  const read = useOpenedRead(useRpc("materialTypes:get", { typeId }));
  const item = useOpened(read.data?.items?.find(({ _id }) => _id === itemId));
  // A form without the prices would save an item without them.
  const mayISee = useUnlessRefused(useRpc("pricing:mayISee"), false);
  return (
    <>
      <Stack.Screen options={{ title: itemId ? "Supplier item" : "Add supplier item" }} />
      <Loaded read={read} gone={<Empty title="This material isn't here any more" />}>
        {({ items = [] }) => {
          if (itemId && !item) return <Empty title="This supplier item isn't here any more" />;
          return (
            <Loaded read={mayISee}>
              {(prices) => <Editor typeId={typeId} items={items} item={item} prices={prices} />}
            </Loaded>
          );
        }}
      </Loaded>
    </>
  );
}

interface EditorProps {
  typeId: string;
  items: SupplierItem[];
  item?: SupplierItem;
  prices: boolean;
}

function Editor({ typeId, items, item, prices }: EditorProps) {
  const sheet = useRecordForm(() => formOf(item), item);
  const saveItem = useSaveItem({ typeId, items, item, sheet, prices });
  const form = useFormScreen({ changed: sheet.changed.length > 0, save: saveItem });
  const archiveAndLeave = useDeleteAndLeave(form.leave);
  const archive = useAction(async () => {
    const message = "It's hidden from pickers and orders.";
    if (item && (await confirm("Archive this supplier item?", message, "Archive")))
      await archiveAndLeave(() => archiveItem(typeId, item._id));
  });
  return (
    <Page>
      <ItemFields sheet={sheet} prices={prices} />
      <Button label="Save" busy={form.busy} disabled={archive.busy} onPress={form.save} />
      {item && prices && (
        <Button
          label="Archive this supplier item"
          kind="danger"
          busy={archive.busy}
          disabled={form.busy}
          onPress={archive.run}
        />
      )}
    </Page>
  );
}
