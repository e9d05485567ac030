/*
 * Shows a script that has been written but not yet saved, and lets the user name it and keep it.
 * The draft comes as JSON in the route's parameters, is parsed once and is shown read-only but for
 * the name. Keeping it goes through `useFormScreen`, which is given `keep` to save with and a
 * `next` that opens the script's page by its id.
 */
import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { StyleSheet, Text } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { useAddOnce } from "@/app-frame/saving/use-add-once";
import type { ScriptDraft } from "@/records/scripts";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Page } from "@/screen-kit/page/page";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { holds } from "@/screen-kit/saving/save-values";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { ProgramText } from "./program-text";

/** What the assistant has written, before it is kept. */
export function ScriptDraftScreen() {
  const params = useLocalSearchParams<{ draft: string }>();
  // Parsed in the initialiser, so once per mount: typing a name doesn't parse it again, and a
  // parameter that changes later isn't picked up. Null leaves the screen blank.
  const [draft] = useState(() => readDraft(params.draft));
  return draft ? <Draft draft={draft} /> : null;
}

/**
 * A missing parameter ends as null, just like broken JSON. Only the syntax is tested; fields that
 * were left out get their defaults in `Draft`.
 */
function readDraft(text = ""): ScriptDraft | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

function Draft({ draft }: { draft: ScriptDraft }) {
  const theme = useTheme();
  // `code` alone among these has no default and goes on as undefined, both to the save and to
  // `ProgramText`.
  const { summary = "", runsWhen = "line", detail = {}, code, whenWords = "", does = [] } = draft;
  const [name, setName] = useState(draft.name ?? "");
  // An earlier try is recognised in the list by the exact name it was sent with.
  const additions = useAddOnce({
    read: () => readNow("scripts:list"),
    idOf: ({ _id }) => _id,
    isFrom: (script, sent: string) => script.name === sent,
  });
  const keep = async () => {
    const title = name.trim();
    const added = await additions.add(title, () =>
      save("scripts:save", { name: title, summary, runsWhen, detail, code }),
    );
    // The id comes from the list if an earlier try is found there, else from the save's answer.
    // Say "Labels" was kept although the try seemed to fail, and the name is now "Big labels": the
    // save below passes `scriptId`, so that script is renamed and no second one is added.
    const scriptId = added.entry ? added.entry._id : added.answer.scriptId;
    // An earlier try has kept it under the name that stood here then.
    if (added.entry && added.sent !== title)
      await save("scripts:save", { scriptId, name: title, summary, runsWhen, detail }).catch(
        didItLand("scripts:get", { scriptId }, (now) => holds(now, { name: title })),
      );
    return scriptId;
  };
  // Compares with the same fallback that `name` started from, so a draft without a name doesn't
  // count as changed when it opens.
  const form = useFormScreen({
    changed: name !== (draft.name ?? ""),
    save: keep,
    next: (id) => openScreen("/scripts/[id]", { id }),
  });
  // The button is off while the trimmed name is empty, which keeps a blank title from reaching
  // `keep`.
  return (
    <Page>
      <Field label="Name" maxLength={120} value={name} onChangeText={setName} />
      {!!summary && <Text style={[font.body, { color: theme.text }]}>{summary}</Text>}
      <Section title="When it runs">
        <Row title={whenWords} whole />
      </Section>
      {does.length > 0 && (
        <Section title="What it will do">
          <Rows>
            {does.map((step, index) => (
              <Row
                // biome-ignore lint/suspicious/noArrayIndexKey: the steps of a draft never change
                key={index}
                title={step}
                whole
                left={<Text style={[font.callout, styles.number, { color: theme.muted }]}>{index + 1}</Text>}
              />
            ))}
          </Rows>
        </Section>
      )}
      <Button
        label="Keep it, switched off"
        detail="Try it, then switch it on"
        icon="checkmark"
        disabled={!name.trim()}
        busy={form.busy}
        onPress={form.save}
      />
      <Button label="Not now" kind="plain" onPress={form.leave} />
      <ProgramText code={code} />
    </Page>
  );
}

const styles = StyleSheet.create({ number: { minWidth: space.lg } });
