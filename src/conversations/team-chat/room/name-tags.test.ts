import { applyNameTags, findNameTags, namesSaid } from "./name-tags";

const people = ["Will Ferrar", "Mei Tanaka", "Lachlan O'Brien", "Lachlan Davies", "Nguyễn Thị Thu Hà", "Jo Li", ""].map(
  (name) => ({ id: name, name }),
);
const tagged = (text: string, skip: string[] = []) =>
  applyNameTags(text, findNameTags(text, people, new Set(skip)), ({ name }) => `<${name}>`);

test.each([
  ["mei, can you? MEI!", "<Mei Tanaka>, can you? <Mei Tanaka>!"],
  ["will it hold? Will says so", "will it hold? <Will Ferrar> says so"],
  ["Lachlan is off, lachlan  davies isn't", "Lachlan is off, <Lachlan Davies> isn't"],
  ["Ask Lachlan O'Brien", "Ask <Lachlan O'Brien>"],
  ["Ask nguyễn about it", "Ask <Nguyễn Thị Thu Hà> about it"],
  ["Mei Tanaka and Jo Li, not Jo", "<Mei Tanaka> and <Jo Li>, not Jo"],
  ["Meitner d'Mei x-mei @Mei <@mei> [[user:1|Mei]] https://signs.example/mei", ""],
  ["Mei's ladder", "<Mei Tanaka>'s ladder"],
  ["  ", ""],
])("finds those named in %j", (text, expected) => expect(tagged(text)).toBe(expected || text));

test("whoever is skipped still makes a first name one of two", () => {
  expect(tagged("Lachlan and Mei", ["Lachlan Davies", "Mei Tanaka"])).toBe("Lachlan and Mei");
});

test("names are said in the order of the text", () => {
  const said = (text: string) => namesSaid(findNameTags(text, people));
  expect([said("none"), said("mei"), said("Will, mei and jo li"), said("Jo Li, Mei")]).toEqual([
    "",
    "Mei",
    "Will, Mei and Jo",
    "Jo and Mei",
  ]);
});
