import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { readKey, useRpc } from "@/app-frame/reading/use-rpc";
import type { Process } from "@/records/processes";
import { Button } from "@/screen-kit/button";
import { editField } from "@/screen-kit/edit/edit-field";
import { Hint } from "@/screen-kit/hint";
import { SearchField } from "@/screen-kit/lists/search-field";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { findProcesses } from "./process-list";
import { OrderRow, ProcessRow, RemovedRow } from "./process-row";

const ALL = { includeArchived: true };

/** What the workshop does to make a line. */
export function Processes() {
  const read = useRpc("processes:list", ALL);
  const refresh = useRefresh(read);

  return (
    <>
      <Stack.Screen
        options={{
          headerRight: () => <HeaderButton icon="add-circle" label="New process" onPress={addProcess} />,
        }}
      />
      <Loaded read={read}>
        {(processes) => (
          <Page {...refresh}>
            <Hint>
              What the workshop does to make a line, in the order the step picker offers them. Open one to set how it's
              used, who does it and its price.
            </Hint>
            <ProcessList processes={processes} />
          </Page>
        )}
      </Loaded>
    </>
  );
}

const addProcess = () =>
  editField({
    title: "New process",
    label: "What is the step called?",
    path: "processes:save",
    args: {},
    key: "name",
    required: true,
    hint: "e.g. Laminate, Weed, Route, Install",
    list: readKey("processes:list", ALL),
  });

/** With more than these in use, they can be searched. */
const FEW = 6;

function ProcessList({ processes }: { processes: Process[] }) {
  const [search, setSearch] = useState("");
  const [wantsOrder, setWantsOrder] = useState(false);
  const [wantsRemoved, setWantsRemoved] = useState(false);
  const inUse = processes.filter(({ archived }) => !archived);
  const removed = processes.filter(({ archived }) => archived);
  const hasSeveral = inUse.length > 1;
  const isOrdering = wantsOrder && hasSeveral;
  const hasSearch = inUse.length > FEW && !isOrdering;
  const typed = hasSearch ? search.trim() : "";
  const found = findProcesses(inUse, typed);

  const flipOrder = () => {
    setWantsOrder(!isOrdering);
    setSearch("");
  };
  return (
    <>
      {hasSearch && (
        <View style={styles.search}>
          <SearchField
            value={search}
            onChangeText={setSearch}
            placeholder="Find a process"
            found={typed ? found.length : undefined}
          />
        </View>
      )}
      {hasSeveral && (
        <View style={styles.buttons}>
          <Button
            label={isOrdering ? "Done" : "Change the order"}
            icon={isOrdering ? "checkmark" : "swap-vertical-outline"}
            kind={isOrdering ? "primary" : "secondary"}
            size="sm"
            onPress={flipOrder}
          />
          {removed.length > 0 && (
            <Button
              label={wantsRemoved ? "Hide removed" : `Removed (${removed.length})`}
              icon="archive-outline"
              kind="secondary"
              size="sm"
              onPress={() => setWantsRemoved(!wantsRemoved)}
            />
          )}
        </View>
      )}
      {found.length ? (
        <Section>
          <Rows>
            {found.map((process) =>
              isOrdering ? (
                <OrderRow key={process._id} process={process} inUse={inUse} />
              ) : (
                <ProcessRow key={process._id} process={process} />
              ),
            )}
          </Rows>
        </Section>
      ) : (
        <NothingFound typed={typed} />
      )}
      {wantsRemoved && removed.length > 0 && (
        <Section
          title="Removed"
          note="Not offered for new lines. Lines that use one keep it. Bring one back to offer it again."
        >
          <Rows>
            {removed.map((process) => (
              <RemovedRow key={process._id} process={process} />
            ))}
          </Rows>
        </Section>
      )}
    </>
  );
}

const NothingFound = ({ typed }: { typed: string }) =>
  typed ? (
    <Empty icon="git-network-outline" title={`No process called “${typed}”`} />
  ) : (
    <Empty
      icon="git-network-outline"
      title="No processes yet"
      body="The steps your workshop does: print, laminate, cut, install."
    />
  );

const styles = StyleSheet.create({
  // The search box brings the page's margins itself.
  search: { marginHorizontal: -parts.page.padding },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
