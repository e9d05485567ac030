/*
 * Lists the parts of a line, each row opening its part on a page of its own, and with `edits` lets
 * the user add and remove them. Adding goes through `editField`, removing through a menu and then
 * a question. No list is kept here: the rows follow the `parts` that the caller hands in.
 */
import { StyleSheet, View } from "react-native";
import { openLine } from "@/app-frame/opening/open-line";
import { readKey } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import type { LineItem } from "@/records/lines";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { confirm } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit/edit-field";
import { MenuButton } from "@/screen-kit/menu-button";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { useTheme } from "@/screen-kit/theme";
import { isItOffJob } from "../line-menus/line-actions";
import { partWords } from "./part-words";

interface LinePartsProps {
  lineId: string;
  parts: readonly LineItem[];
  edits: boolean;
}

/** The pieces that a line is made in. */
export function LineParts({ lineId, parts, edits }: LinePartsProps) {
  // `args` ties the new part to this line, and `list` is the key of the read that the line's page
  // draws from, `entities:getDetail` with the line's id.
  const add = () =>
    editField({
      title: "Add a part",
      label: "What the part is",
      path: "products:addPart",
      args: { itemId: lineId },
      key: "name",
      required: true,
      list: readKey("entities:getDetail", { entityId: lineId }),
      hint: "e.g. Header, Back wall, Counter front. It's made on its own, with its own size, material and steps.",
    });
  return (
    <Section
      title="Parts"
      note={
        parts.length
          ? undefined
          : "Made as one piece. Split it when it's made in pieces: a header, a back wall, a counter."
      }
      action={edits && <TextAction label="Add a part" icon="add" onPress={add} />}
      plain={!parts.length}
    >
      {parts.length > 0 && (
        <Rows>
          {parts.map((part) => (
            <PartRow key={part._id} part={part} edits={edits} />
          ))}
        </Rows>
      )}
    </Section>
  );
}

function PartRow({ part, edits }: { part: LineItem; edits: boolean }) {
  const { card } = useTheme();
  // Called before the early return, as hooks have to run in the same order on each render, also
  // when `edits` changes.
  const menu = usePartMenu(part);
  const open = () => openLine({ id: part._id });
  // Without `edits` this is the whole row. With it the menu button stands at the end instead of
  // the chevron, and a long press opens the same menu.
  const row = { ...partWords(part), onPress: open };
  if (!edits) return <Row {...row} />;
  return (
    <View style={[styles.row, { backgroundColor: card }]}>
      <View style={styles.words}>
        <Row {...row} chevron={false} onLongPress={menu} holdLabel="Open or remove the part" />
      </View>
      <MenuButton label={`More for ${part.name}`} onPress={menu} />
    </View>
  );
}

function usePartMenu({ _id: entityId, name }: LineItem) {
  const choose = useChooser();
  return async () => {
    const picked = await choose({
      title: name,
      options: [
        { key: "open", label: "Open the part", subtitle: "Its size, material and steps" },
        { key: "remove", label: "Remove this part", destructive: true },
      ],
    });
    if (picked === "open") openLine({ id: entityId });
    // Ends here after "open", and also when the menu was closed without a choice.
    if (picked !== "remove") return;
    const isSure = await confirm(
      `Remove ${name}?`,
      "The part comes off the line with its steps. The line's price is worked out again from the parts left.",
      "Remove part",
    );
    // Runs only after a yes. A failure is handed to `isItOffJob` with the part's id.
    if (isSure) await save("lines:remove", { entityId, hard: true }).catch(isItOffJob(entityId));
  };
}

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  words: { flex: 1 },
});
