/*
 * Checks whatChanged word for word: each row has a record, the changes to it and the sentence
 * expected.
 */
import { whatChanged } from "./what-changed";

test("the history tells what was changed as people call it, and each thing once", () => {
  const line = { _id: "line", kind: "item", name: "Fascia", changedAt: 0 } as const;
  // Three keys that go along with a material. The sentence must not mention them, and where the
  // material itself stays the same, as in the second row, it says "Changed material" without a
  // value.
  const acm = { material_type_id: "material-acm", material_options: { thickness: "3" }, supplier_item_id: null };
  const job = {
    ...line,
    kind: "project",
    attributes: { install_contact_1: "Jo", install_contact_1_mobile: "0400" },
  } as const;
  for (const [record, changes, words] of [
    [line, { material: "ACM 3mm", ...acm }, "Changed material to ACM 3mm on Fascia"],
    [{ ...line, attributes: { material: "ACM 3mm" } }, { material: "ACM 3mm", ...acm }, "Changed material on Fascia"],
    [line, { width_mm: 600, sided: "double" }, "Changed width, changed printed sides to double on Fascia"],
    [job, { install_contact_1: null, install_contact_1_mobile: null }, "Cleared install contact"],
    [job, { customer_po: "PO 7" }, "Changed Customer PO to PO 7"],
  ] as const)
    expect(whatChanged(record, changes)).toBe(words);
});
