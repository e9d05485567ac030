/*
 * Checks the choices offered for a material and the pick that each one leads to. The fixtures are
 * two types with the same axes and a starting pick that has a thickness, a size and a supplier's
 * item. The tests then follow that pick through changes of material and of variant, watching which
 * options and whether the item survive.
 */
import { type MaterialPick, NO_MATERIAL, typePick } from "@/records/material-picks";
import type { MaterialAxis, MaterialType } from "@/records/materials";
import { axisOptions, materialOptions, withOption } from "./material-options";

const thickness: MaterialAxis = { key: "thickness", label: "Thickness", unit: "mm", values: ["3", "5"] };
const sheet: MaterialAxis = { key: "size", label: "Sheet", values: ["2440 x 1220"] };
const item = (_id: string, options = {}, archived = false) => ({ _id, description: `As ${_id}`, options, archived });

const acm: MaterialType = {
  _id: "acm",
  name: "ACM",
  basis: "sheet",
  axes: [thickness, sheet],
  names: [{ name: "Thick panel", options: { thickness: "5" } }],
  items: [item("panel", { thickness: "3" }), item("old panel", {}, true)],
};
/**
 * Shares the axes of acm, so a thickness and a size chosen there are valid here too. It has no
 * other names or items of its own.
 */
const foam: MaterialType = { ...acm, _id: "foam", name: "Foam", names: [], items: [] };
const catalogue = [{ key: "mesh", name: "Banner mesh", family: "Fabrics" }];

const thin = typePick(acm, { thickness: "3", size: "2440 x 1220" }, "panel");
const words = (text: string): MaterialPick => ({ ...NO_MATERIAL, text });
const labels = (current: MaterialPick, types: MaterialType[]) =>
  materialOptions(current, types, catalogue).map(({ label }) => label);
/**
 * Gives the pick behind a label, or undefined when no such option is offered.
 */
const picked = (label: string, current = thin) =>
  materialOptions(current, [acm, foam], []).find((option) => option.label === label)?.pick;

test("what is offered: the business's own materials, or common ones while it has none", () => {
  expect(labels(NO_MATERIAL, [acm, foam])).toEqual(["ACM", "Foam", "Thick panel"]);
  // An archived type doesn't count as the business's own, so the common materials are listed. "No
  // material" comes first because there is something to clear.
  expect(labels(words("Old board"), [{ ...acm, archived: true }])).toEqual(["No material", "Banner mesh"]);
  // Index 1 is the type itself, after "No material". The archived item's description is not among
  // its keywords.
  expect(materialOptions(thin, [acm], [])[1]?.keywords).toEqual(["Thick panel", "As panel"]);
});

test("picking the same material again keeps its variant; another one takes over what it has in common", () => {
  // Compares by identity: the very same pick comes back, supplier's item included.
  expect(picked("ACM")).toBe(thin);
  expect(picked("Foam")).toEqual(typePick(foam, { thickness: "3", size: "2440 x 1220" }));
  expect(picked("Thick panel")).toEqual(typePick(acm, { thickness: "5" }));
  expect(picked("No material")).toEqual(NO_MATERIAL);
});

test("a size can be left to the server, a thickness can't", () => {
  const offered = (axis: MaterialAxis) => axisOptions(thin, acm, axis).map(({ label, current }) => [label, current]);
  expect(offered(thickness)).toEqual([
    ["3mm", true],
    ["5mm", false],
  ]);
  expect(offered(sheet)).toEqual([
    ["Auto", false],
    ["2440 x 1220", true],
  ]);
  // The first choice is Auto, which removes the size. The item stays, since it only asks for a
  // thickness of 3.
  expect(withOption(thin, acm, sheet, axisOptions(thin, acm, sheet)[0]?.key ?? "")).toEqual(
    typePick(acm, { thickness: "3" }, "panel"),
  );
});

test("a supplier's item stays for as long as it is such a variant", () => {
  // The item is 3 mm thick, so choosing 5 drops it, while choosing 3 again keeps it.
  expect(withOption(thin, acm, thickness, "5").supplierItemId).toBeNull();
  expect(withOption(thin, acm, thickness, "3").supplierItemId).toBe("panel");
});
