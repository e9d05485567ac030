import type { ComponentProps, ReactElement } from "react";
import { StyleSheet, Text, View } from "react-native";
import { hideKeyboardOnDrag } from "@/platform/keyboard-on-drag";
import type { Shelf } from "@/records/folders";
import { Icon } from "@/screen-kit/icon";
import { List } from "@/screen-kit/lists/list";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { useRest } from "@/screen-kit/page/use-rest";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { addFolder } from "./change-folders";
import { FolderRow } from "./folder-row";
import type { ShelfRow } from "./shelf-rows";

interface ShelfListProps<Entry>
  extends Pick<
    ComponentProps<typeof List<ShelfRow<Entry>>>,
    "empty" | "refreshing" | "onRefresh" | "onEndReached" | "onEndReachedThreshold"
  > {
  shelf: Shelf;
  rows: ShelfRow<Entry>[];
  onFold: (folder: string, open: boolean) => void;
  /** Draws an entry; its row keeps no state. */
  renderEntry: (entry: Entry) => ReactElement;
}

/** The body of a shelf's screen. */
export function ShelfList<Entry>({ shelf, rows, onFold, renderEntry, ...list }: ShelfListProps<Entry>) {
  const { cover, rest } = useRest();
  // What lies in an open folder may come in late.
  usePushesOn(rows.filter((row) => row.kind === "entry" && row.inside).length, rest);
  const draw = (row: ShelfRow<Entry>) => {
    switch (row.kind) {
      case "folder": {
        const { folder, open } = row;
        const toggle = () => onFold(folder.name, !open);
        return <FolderRow key={folder.name} shelf={shelf} folder={folder} open={open} onToggle={toggle} />;
      }
      case "entry":
        return row.inside ? <Indented>{renderEntry(row.entry)}</Indented> : renderEntry(row.entry);
      case "note":
        return <FolderNote text={row.text} />;
      case "new-folder":
        return <NewFolderRow shelf={shelf} />;
    }
  };
  return (
    <View style={styles.list}>
      <List
        data={rows}
        keyExtractor={({ key }) => key}
        getItemType={({ kind }) => kind}
        reuseRows
        renderItem={({ item }) => draw(item)}
        {...hideKeyboardOnDrag}
        {...list}
      />
      {cover}
    </View>
  );
}

/** What lies in a folder begins under its name. */
function Indented({ children }: { children: ReactElement }) {
  const { card } = useTheme();
  return <View style={[styles.inside, { backgroundColor: card }]}>{children}</View>;
}

function FolderNote({ text }: { text: string }) {
  const { muted } = useTheme();
  return (
    <Indented>
      <Text style={[font.subhead, styles.note, { color: muted }]}>{text}</Text>
    </Indented>
  );
}

function NewFolderRow({ shelf }: { shelf: Shelf }) {
  const { muted } = useTheme();
  return (
    <TapBox
      accessibilityLabel="New folder"
      onPress={() => addFolder(shelf)}
      style={[parts.row, styles.inside, styles.newFolder]}
    >
      <Icon name="add" size={22} color={muted} />
      <Text style={[font.body, { color: muted }]}>New folder</Text>
    </TapBox>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  inside: { paddingLeft: space.lg + space.sm },
  note: { paddingHorizontal: space.lg, paddingVertical: parts.row.paddingVertical },
  newFolder: { flexDirection: "row", alignItems: "center", gap: space.sm },
});
