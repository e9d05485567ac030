import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { PickRows } from "@/screen-kit/choosing/pick-rows";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Page } from "@/screen-kit/page/page";
import { contactName } from "@/screen-kit/people/person-words";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Empty, Loading } from "@/screen-kit/screen-states";
import { space } from "@/screen-kit/theme";
import { addToGroup } from "./group-members";
import type { AddToGroupParams } from "./open-add-to-group";

/** Finds a company or a person, and puts it in the group. */
export function AddToGroup() {
  const { groupId, kind: asked, exclude = "" } = useLocalSearchParams<AddToGroupParams>();
  const kind = asked === "person" ? "person" : "company";
  const [typed, setTyped] = useState("");
  const text = useTypingPause(typed.trim());
  const isSearch = text.length > 1;

  const recent = useRpc("entities:recentCompanies", !isSearch && kind === "company" ? { limit: 10 } : null);
  const matches = useRpc("entities:search", isSearch ? { text, kind, limit: 20 } : null);
  const { data, isLoading } = isSearch ? matches : recent;
  const members = exclude.split(",");
  const rows = (data ?? [])
    .filter(({ _id }) => !members.includes(_id))
    .map((hit) => ({ key: hit._id, title: contactName(hit), choice: hit._id }));
  const form = useFormScreen({ changed: false, save: (memberId: string) => addToGroup({ groupId, memberId }) });

  return (
    <View style={styles.screen}>
      <SearchField
        value={typed}
        onChangeText={setTyped}
        placeholder={kind === "person" ? "Find a person" : "Find a company"}
        found={isSearch ? (matches.isLoading ? null : rows.length) : undefined}
      />
      <Page>
        <PickRows title={isSearch ? "" : "Recent"} rows={rows} onPick={form.save} />
        {isLoading && <Loading />}
        {!isLoading && !rows.length && (
          <Empty icon="search-outline" title={isSearch ? "Nobody called that" : "Type a name to find them"} />
        )}
      </Page>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, paddingTop: space.md } });
