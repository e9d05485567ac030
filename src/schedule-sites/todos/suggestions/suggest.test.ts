import type { TodoNames } from "@/records/todos";
import { editDistance } from "./edit-distance";
import { namesFrom } from "./names";
import { accept, suggest } from "./suggest";

const ANSWER: TodoNames = {
  jobs: [
    { id: "cafe", name: "Brightwater Cafe - new shopfront", code: "JP1042", customer: "Harbour Foods", number: 1042 },
    { id: "shed", name: "Shed sign", number: 1050 },
  ],
  staff: [
    { userId: "dave", name: "Dave Smith" },
    { userId: "ha", name: "Nguyễn Thị Thu Hà" },
  ],
  contacts: [
    { id: "amira", name: "Amira Haddad", company: "Brightwater Cafe", kind: "person" },
    { id: "velo", name: "Velo Couriers", kind: "company" },
  ],
};
const names = namesFrom(ANSWER);

const offered = (text: string, caret?: number) =>
  suggest(text, names, caret).map(({ name, score }) => [name.insert, Number(score.toFixed(2))]);

test.each<[string, [string, number][]]>([
  ["dave", [["Dave Smith", 5.4]]],
  ["ring da", [["Dave Smith", 4.9]]],
  ["ds", [["Dave Smith", 4.9]]],
  ["Smith", [["Dave Smith", 4.4]]],
  ["dvae", [["Dave Smith", 4]]],
  ["nguyen", [["Nguyễn Thị Thu Hà", 5.4]]],
  ["jp1042", [["Brightwater Cafe", 6.3]]],
  ["1042", [["Brightwater Cafe", 5.8]]],
  ["104", [["Brightwater Cafe", 4.3]]],
  [
    "brigthw",
    [
      ["Brightwater Cafe", 3.6],
      ["Amira Haddad", 3],
    ],
  ],
  ["ask amira had", [["Amira Haddad", 8.5]]],
  ["corflut", [["corflute", 2]]],
  ["tmrw", [["tomorrow", 2]]],
  ["Tmrw", [["Tomorrow", 2]]],
  [
    "KAP",
    [
      ["Kapa", 1.75],
      ["Kapaline", 1.38],
    ],
  ],
  ["d", []],
  ["ring", []],
  ["dave ", []],
  ["", []],
  // Written out already, so neither the name nor its last word brings it again.
  ["ring Dave Smith", []],
  ["ask Velo Couriers", []],
])("“%s” offers %j", (text, expected) => {
  expect(offered(text)).toEqual(expected);
});

test("records without a name are left out", () => {
  const nameless = JSON.parse('{"id":"1","userId":"1"}');
  expect(namesFrom({ jobs: [nameless], staff: [nameless], contacts: [nameless] })).toEqual(namesFrom());
});

test("nothing is offered inside of a word, and at most as much as asked for", () => {
  expect(offered("dave", 2)).toEqual([]);
  expect(offered("dave, then lunch", 4)).toEqual([["Dave Smith", 5.4]]);
  expect(suggest("inst", names, 4, 2).map(({ name }) => name.insert)).toEqual(["install", "installer"]);
  expect(suggest("corflu", namesFrom()).map(({ name }) => name.label)).toEqual(["corflute"]);
});

test.each([
  ["ring da", 7, { text: "ring Dave Smith ", caret: 16 }],
  ["ring da about lunch", 7, { text: "ring Dave Smith about lunch", caret: 16 }],
])("a suggestion taken into “%s” stands before a blank", (text, caret, expected) => {
  const [first] = suggest(text, names, caret);
  expect(first && accept(text, first)).toEqual(expected);
});

test.each([
  ["vinyl", "vinyl", 0],
  ["vynil", "vinyl", 2],
  ["vinly", "vinyl", 1],
  ["ca", "abc", 3],
  ["quote", "quoted", 1],
])("%s and %s are %i slips apart", (a, b, distance) => {
  expect(editDistance(a, b)).toBe(distance);
});
