/*
 * Shows the screen for one value, built wholly from the texts in its address, and saves what is
 * typed. `Edit` turns away incomplete addresses and roles that may not make the change; otherwise
 * `EditForm` holds the text. Saving first takes in what others have changed, then puts the text
 * into the arguments and sends them, and at the end offers the change for other records with the
 * old name.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet } from "react-native";
import { readNow } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Page } from "@/screen-kit/page/page";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { offerSameNames } from "@/screen-kit/saving/same-names";
import { type EntityPatch, saveValues } from "@/screen-kit/saving/save-values";
import { useAddNamed } from "@/screen-kit/saving/use-add-named";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Empty } from "@/screen-kit/screen-states";
import { TYPED_AS } from "@/screen-kit/typed-as";
import type { ArgsOf, MutationPath } from "@/server-calls/all-calls";
import type { EditParams } from "./edit-field";
import { editedArgs, isHeld, keysOf, recordOf } from "./edited-value";
import { useOthersChanges } from "./use-others-changes";

/** Changes one value of a record. */
export function Edit() {
  const params = useLocalSearchParams<EditParams>();
  const { loaded, mayEdit } = useRole();
  const { path, key, args = "" } = params;
  // An address from outside may be cut short.
  if (!path || !key || !args.startsWith("{")) return <Empty title="There is nothing to change here" />;
  // Until the role has loaded the form is shown, not the refusal. A key given as a list is checked
  // in dotted form: `["attributes","notes_for","print"]` as "attributes.notes_for.print".
  return (
    <>
      <Stack.Screen options={{ title: params.title }} />
      <Page>{loaded && !mayEdit(path, keysOf(key).join(".")) ? <AskTheOffice /> : <EditForm params={params} />}</Page>
    </>
  );
}

function AskTheOffice() {
  const leave = useLeaveScreen();
  return (
    <Empty
      icon="lock-closed-outline"
      title="Ask the office to change this"
      body="You can add photos, comments and notes."
      action={<Button label="Back" kind="plain" onPress={leave} />}
    />
  );
}

function EditForm({ params }: { params: EditParams }) {
  const { label, value, multiline, number, required, type, hint, same, list } = params;
  const [text, setText] = useState(value);
  // Blanks alone count as missing, and this holds back both the Save button and the keyboard's
  // done key.
  const isMissing = !!required && !text.trim();

  const addNamed = useAddNamed(list);
  const bringUpToDate = useOthersChanges(params);
  const form = useFormScreen({
    changed: text !== value,
    save: async () => {
      // Must come before the arguments are built, since they start from what it returns. On
      // `false` the screen stays open with the text.
      const newest = await bringUpToDate(text);
      if (!newest) return false;
      // The text is converted only when this runs, so a slip such as "1,200" in a number field
      // throws before any save is sent.
      const send = () => saveEdited(params, editedArgs(newest, text));
      await (list ? addNamed(text, send) : send());
      // Reached only once the save has gone through; `value` is still the old name by which the
      // others are found.
      if (same) await offerSameNames(JSON.parse(same), value, { name: text });
      return true;
    },
  });

  return (
    <>
      <Field
        label={label}
        hint={hint}
        value={text}
        onChangeText={setText}
        autoFocus
        multiline={!!multiline}
        // The one keyboard with a decimal point that also has a minus.
        keyboardType={number ? "numeric" : "default"}
        {...(type && TYPED_AS[type])}
        returnKeyType={multiline ? "default" : "done"}
        onSubmitEditing={multiline || isMissing ? undefined : form.save}
        style={multiline && styles.several}
      />
      <Button label="Save" disabled={isMissing} busy={form.busy} onPress={form.save} />
      <Button label="Cancel" kind="plain" disabled={form.busy} onPress={form.leave} />
    </>
  );
}

/**
 * Without a `record` the check yields nothing and reads nothing, so a lost answer can't be taken
 * for a save. `isHeld` gives true or undefined, as a mismatch doesn't prove that the save failed.
 */
function saveEdited(params: EditParams, args: ArgsOf<MutationPath>): Promise<unknown> {
  if (params.path === "entities:update") return saveValues(args as EntityPatch);
  const record = recordOf(params);
  return save(params.path, args).catch(
    didItLand(async () => record && isHeld(params, record, args, await readNow(...record.of))),
  );
}

const styles = StyleSheet.create({
  // A long text scrolls in its field, so that Save stays in reach above the keyboard.
  several: { minHeight: 160, maxHeight: 240 },
});
