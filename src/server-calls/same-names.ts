import type { SameNames, SameNamesPlace } from "@/records/same-names";
import { answers, mutation, oneOf, optional, query, text } from "./call";

const where = {
  place: oneOf<SameNamesPlace["place"]>("field", "supplierItems"),
  exceptId: text,
  /** The attribute, when the place is a field. */
  key: optional(text),
  /** The old text. */
  text,
};

export const sameNamesCalls = {
  "sameNames:find": query(where, answers<SameNames>()),
  /** Puts the new text in place of the old one, or points at the record that it names. */
  "sameNames:change": mutation(
    { ...where, toId: optional(text), toName: text },
    answers<{ changed: number; name: string }>(),
  ),
};
