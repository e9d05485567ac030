import { type EditParams, editField } from "./edit-field";
import { editedArgs } from "./edited-value";

const params = { args: '{"entityId":"job-1"}', key: "attributes.bond", number: "" } as EditParams;

it.each([
  ["a text", "", "  Hall 3 ", "  Hall 3 "],
  ["a blank text", "", "  ", null],
  ["a number", "1", " -12.5 ", -12.5],
  ["a number with an exponent", "1", "1e3", 1000],
  ["an emptied number", "1", "", null],
])("stores %s", (_, number, text, bond) => {
  expect(editedArgs({ ...params, number }, text)).toEqual({ entityId: "job-1", attributes: { bond } });
});

it.each(["1,200", "0x10", "12 m", "1e999", "Infinity", "."])("takes %s for no number", (text) => {
  expect(() => editedArgs({ ...params, number: "1" }, text)).toThrow("That needs to be a number.");
});

it("keeps what stands beside the value, also under a key with a dot", () => {
  const args = '{"attributes":{"notes_for":{"print":"Matt"}}}';
  const key = '["attributes","notes_for","sub.contractor"]';
  const notes_for = { print: "Matt", "sub.contractor": "Ladder" };
  expect(editedArgs({ ...params, args, key }, "Ladder")).toEqual({ attributes: { notes_for } });
});

// Never run: the type check makes sure that a call and the place of its value exist.
void (() => {
  const field = { title: "Name", label: "Name", args: { entityId: "job-1" } };
  editField({ ...field, path: "entities:update", key: ["attributes", "notes_for", "sub.contractor"] });
  // @ts-expect-error The call has no such argument.
  editField({ ...field, path: "entities:update", key: ["attribute", "notes_for"] });
  // @ts-expect-error There is no such call.
  editField({ ...field, path: "entities:updat", key: "name" });
  // @ts-expect-error The call has no such argument.
  editField({ ...field, path: "entities:update", key: "nmae" });
  // @ts-expect-error A name isn't a number.
  editField({ ...field, path: "entities:update", key: "name", number: true });
  // @ts-expect-error The call needs to know the record.
  editField({ ...field, path: "entities:update", key: "name", args: {} });
});
