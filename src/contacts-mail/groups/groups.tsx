import { Stack } from "expo-router/stack";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readKey, useRpc } from "@/app-frame/reading/use-rpc";
import type { GroupRow } from "@/records/contacts";
import { editField } from "@/screen-kit/edit/edit-field";
import { List } from "@/screen-kit/lists/list";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Empty } from "@/screen-kit/screen-states";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

/** Companies or people that belong together. */
export function Groups() {
  const read = useRpc("entities:groups");
  const refresh = useRefresh(read);

  return (
    <>
      <Stack.Screen
        options={{
          headerRight: () => <HeaderButton icon="add-circle" label="New group" onPress={addGroup} />,
        }}
      />
      <Loaded read={read}>
        {(groups) => (
          <List
            data={groups}
            keyExtractor={({ _id }) => _id}
            renderItem={({ item }) => (
              <Row
                title={item.name}
                subtitle={aboutGroup(item)}
                onPress={() => openScreen("/groups/[id]", { id: item._id })}
              />
            )}
            empty={
              <Empty
                icon="albums-outline"
                title="No groups yet"
                body="Group companies that belong together, like every centre in a chain, so they can share prices."
              />
            }
            {...refresh}
          />
        )}
      </Loaded>
    </>
  );
}

const aboutGroup = ({ members = 0, notes = "" }: GroupRow): string =>
  joined([counted(members, "member"), notes.trim().split("\n")[0]]);

const addGroup = () =>
  editField({
    title: "New group",
    label: "What is the group called?",
    path: "entities:saveGroup",
    args: {},
    key: "name",
    required: true,
    hint: "e.g. Riverbank shopping centres, Hotel chain",
    list: readKey("entities:groups"),
  });
