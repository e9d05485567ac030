import { StyleSheet, Text, View } from "react-native";
import { useRole } from "@/app-frame/roles";
import type { Folder, Shelf } from "@/records/folders";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { MenuButton } from "@/screen-kit/menu-button";
import { TapBox } from "@/screen-kit/tap-box";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits, parts } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { useLines } from "@/screen-kit/use-lines";
import { removalWords, removeFolder, renameFolder } from "./change-folders";
import { entryCount } from "./folder-words";

interface FolderRowProps {
  shelf: Shelf;
  folder: Folder;
  open: boolean;
  onToggle: () => void;
}

/** A folder of a shelf. Whoever runs jobs can rename and remove it. */
export function FolderRow({ shelf, folder, open, onToggle }: FolderRowProps) {
  const { name, count } = folder;
  const { card, faint, muted, primary, text } = useTheme();
  const { runJobs } = useRole();
  const limit = useLines();
  const menu = useFolderMenu(shelf, folder);
  const { run: hold } = useAction(menu);
  return (
    <View style={[styles.row, { backgroundColor: card }]}>
      <TapBox
        accessibilityLabel={`Folder ${name}, ${entryCount(shelf, count)}`}
        aria-expanded={open}
        onPress={onToggle}
        onLongPress={runJobs ? () => hold() : undefined}
        holdLabel="Rename or remove this folder"
        style={[styles.folder, !runJobs && styles.toTheEdge]}
      >
        <Icon name={open ? "chevron-down" : "chevron-forward"} size={parts.chevron.glyph} color={faint} />
        <Icon name={open ? "folder-open-outline" : "folder-outline"} size={22} color={primary} />
        <Text numberOfLines={limit(1)} style={[font.body, styles.name, { color: text }]}>
          {name}
        </Text>
        <Text style={[font.subhead, equalDigits, { color: muted }]}>{count}</Text>
      </TapBox>
      {runJobs && <MenuButton label={`Rename or remove the folder ${name}`} onPress={menu} />}
    </View>
  );
}

function useFolderMenu(shelf: Shelf, { name, count }: Folder) {
  const choose = useChooser();
  return async () => {
    const picked = await choose({
      title: `The folder ${name}`,
      options: [
        { key: "rename", label: "Rename" },
        { key: "remove", label: "Remove folder", destructive: true },
      ],
    });
    if (picked === "rename") renameFolder(shelf, name);
    if (picked !== "remove") return;
    if (await confirm(`Remove the folder ${name}?`, removalWords(shelf, count), "Remove folder"))
      await removeFolder(shelf, name);
  };
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  folder: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    minHeight: 48,
    paddingLeft: space.lg,
  },
  // Without a menu beside it.
  toTheEdge: { paddingRight: space.lg },
  name: { flex: 1, fontWeight: "600" },
});
