import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";

/** Gives a chat another name. */
export function RenameChat() {
  const { id, title = "" } = useLocalSearchParams<{ id: string; title?: string }>();
  const [name, setName] = useState(title);
  const isMissing = !name.trim();
  const form = useFormScreen({
    changed: name !== title,
    save: () =>
      save("chats:rename", { conversationId: id, title: name.trim() }).catch(
        didItLand("chats:get", { conversationId: id }, (chat) => chat.title === name.trim()),
      ),
  });
  return (
    <Page>
      <Field
        label="Name"
        hint="What this chat is about, so you can find it again."
        value={name}
        onChangeText={setName}
        autoFocus
        returnKeyType="done"
        onSubmitEditing={isMissing ? undefined : form.save}
      />
      <Button label="Save" disabled={isMissing} busy={form.busy} onPress={form.save} />
      <Button label="Cancel" kind="plain" disabled={form.busy} onPress={form.leave} />
    </Page>
  );
}
