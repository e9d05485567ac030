import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { openScreen } from "@/app-frame/opening/open-screen";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { TYPED_AS } from "@/screen-kit/typed-as";
import { useAddContact } from "./use-add-contact";

type NewContactParams = {
  /** "company", or a person. */
  kind?: string;
  /** Where the new person works. */
  companyId?: string;
  companyName?: string;
};

const NOTHING = { name: "", email: "", phone: "", website: "" };

/** Adds one company or person. */
export function NewContact() {
  const { kind, companyId, companyName } = useLocalSearchParams<NewContactParams>();
  const isCompany = kind === "company";
  const [typed, setTyped] = useState(NOTHING);
  const addContact = useAddContact();
  const form = useFormScreen({
    changed: Object.values(typed).some(Boolean),
    save: async () => {
      const name = typed.name.trim();
      if (!name) throw new Error(isCompany ? "What's the company called?" : "What's their name?");
      return addContact({
        kind: isCompany ? "company" : "person",
        name,
        email: typed.email.trim() || undefined,
        phone: typed.phone.trim() || undefined,
        domain: typed.website.trim() || undefined,
        parentId: companyId || undefined,
      });
    },
    next: (id) => openScreen("/contacts/[id]", { id }),
  });
  const personTitle = companyName ? `Add someone at ${companyName}` : "Add a person";
  const field = (key: keyof typeof typed) => ({
    value: typed[key],
    onChangeText: (text: string) => setTyped((now) => ({ ...now, [key]: text })),
  });

  return (
    <>
      <Stack.Screen options={{ title: isCompany ? "Add a company" : personTitle }} />
      <Page>
        <Field {...field("name")} label={isCompany ? "Company name" : "Name"} {...TYPED_AS.name} autoFocus />
        <Field {...field("email")} label="Email" {...TYPED_AS.email} />
        <Field {...field("phone")} label="Phone" {...TYPED_AS.phone} />
        {isCompany && (
          <Field {...field("website")} label="Website" placeholder="saltandpepper.example" {...TYPED_AS.url} />
        )}
        <Button label="Add" busy={form.busy} onPress={form.save} />
      </Page>
    </>
  );
}
