import type { FlashListRef } from "@shopify/flash-list";
import { Stack } from "expo-router/stack";
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readKey, useRpc } from "@/app-frame/reading/use-rpc";
import { hideKeyboardOnDrag } from "@/platform/keyboard-on-drag";
import { type MaterialType, onHandWords } from "@/records/materials";
import { editField } from "@/screen-kit/edit/edit-field";
import { List } from "@/screen-kit/lists/list";
import { search } from "@/screen-kit/lists/list-search";
import { SearchField } from "@/screen-kit/lists/search-field";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Empty } from "@/screen-kit/screen-states";
import { space, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { itemsInUse, materialTexts } from "./material-words";

/** What the workshop buys and makes lines from. */
export function Materials() {
  const { bg } = useTheme();
  const read = useRpc("materialTypes:list");
  const refresh = useRefresh(read);

  const [typed, setTyped] = useState("");
  const found = search(read.data ?? [], typed, materialTexts);
  const list = useRef<FlashListRef<MaterialType>>(null);
  const changeSearch = (text: string) => {
    setTyped(text);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <Stack.Screen
        options={{
          headerRight: () => <HeaderButton icon="add-circle" label="New material" onPress={addMaterial} />,
        }}
      />
      <SearchField
        value={typed}
        onChangeText={changeSearch}
        placeholder="Material, supplier or code"
        found={read.data ? found.length : null}
      />
      <Loaded read={read}>
        {() => (
          <List
            ref={list}
            data={found}
            keyExtractor={({ _id }) => _id}
            reuseRows
            renderItem={({ item }) => <MaterialRow material={item} />}
            {...hideKeyboardOnDrag}
            empty={
              <Empty
                icon="layers-outline"
                title={typed.trim() ? "No materials match that" : "No materials yet"}
                body="Tap + to add the sheets, rolls and stock you buy."
              />
            }
            {...refresh}
          />
        )}
      </Loaded>
    </View>
  );
}

function MaterialRow({ material }: { material: MaterialType }) {
  const { _id: id, name, category, archived } = material;
  const items = itemsInUse(material);
  return (
    <Row
      title={name}
      subtitle={joined([archived && "Archived", category, `${items.length} from suppliers`])}
      whole
      detail={onHandWords(items)}
      onPress={() => openScreen("/materials/[id]", { id })}
    />
  );
}

const addMaterial = () =>
  editField({
    title: "New material",
    label: "What is it called?",
    path: "materialTypes:saveType",
    args: { basis: "sheet" },
    key: "name",
    required: true,
    hint: "e.g. ACM 3mm, Kapa 5mm, Polymeric vinyl",
    list: readKey("materialTypes:list"),
  });

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
});
