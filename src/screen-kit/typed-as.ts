import type { TextInputProps } from "react-native";
import type { AttributeType } from "@/records/entities";

/** What is typed into a field: one of the business's own kinds of text, or somebody's name. */
export type TypedKind = AttributeType | "name";

const PLAIN = { autoCapitalize: "none", autoCorrect: false } as const;

/** The keyboard, capitals and correction that fit. Whatever isn't here is a text like any other. */
export const TYPED_AS: {
  [Kind in TypedKind]?: Pick<TextInputProps, "keyboardType" | "autoCapitalize" | "autoCorrect">;
} = {
  name: { autoCapitalize: "words" },
  email: { ...PLAIN, keyboardType: "email-address" },
  phone: { keyboardType: "phone-pad" },
  url: { ...PLAIN, keyboardType: "url" },
};
