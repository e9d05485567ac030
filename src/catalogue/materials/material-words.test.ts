import type { MaterialAxis, MaterialType } from "@/records/materials";
import { customerWords, sayableAxes } from "./material-words";

const thickness: MaterialAxis = { key: "thickness", label: "Thickness", unit: "mm", values: ["5", "3"], default: "3" };
const finish: MaterialAxis = { key: "finish", label: "Finish", unit: "mm", values: ["Gloss"] };
const size: MaterialAxis = { key: "size", label: "Sheet size", values: ["2440 × 1220"] };
const width: MaterialAxis = { key: "width", label: "Roll width", unit: "mm", values: ["1370"] };

const material = (members: Partial<MaterialType>): MaterialType => ({
  _id: "material",
  name: "Foamboard",
  basis: "sheet",
  customerName: "Kappa",
  axes: [thickness, finish, size],
  items: [],
  ...members,
});

test.each([
  [["finish", "thickness"], "3mm Gloss Kappa"],
  // It can't be chosen any more, but customers still read it.
  [["size"], "2440 × 1220 Kappa"],
  [["gone"], "Kappa"],
  [undefined, "Kappa"],
])("with %s said, customers read “%s”", (customerOptions, words) => {
  expect(customerWords(material({ customerOptions }))).toBe(words);
});

test("the size that a material is bought in isn't said in front of its name", () => {
  const keys = (members: Partial<MaterialType>) => sayableAxes(material(members)).map(({ key }) => key);
  expect(keys({})).toEqual(["thickness", "finish"]);
  expect(keys({ basis: "roll", axes: [size, width] })).toEqual(["size"]);
  expect(keys({ axes: undefined })).toEqual([]);
});
