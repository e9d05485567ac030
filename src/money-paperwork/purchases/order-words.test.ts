import { lineWords, overdue, wantedWords, whatIsOn } from "./order-words";

const midnight = (day: string) => new Date(`2026-03-${day}T00:00`).getTime();
const today = midnight("04");

test.each([
  ["ordered", "03", true, "late, wanted Tue 3 Mar"],
  ["ordered", "04", false, "due Wed 4 Mar"],
  ["draft", "03", false, "due Tue 3 Mar"],
  ["received", "03", false, undefined],
  ["cancelled", "09", false, undefined],
])("an order that is %s, wanted on the %sth", (status, day, isLate, words) => {
  const order = { status, expectedAt: midnight(day) };
  expect([overdue(order, today), wantedWords(order, today)]).toEqual([isLate, words]);
});

test.each([
  ["Brisbane", 23],
  ["Perth", 21],
])("a day that was picked in Sydney is the same one in %s", (_where, hourThere) => {
  const order = { status: "ordered", expectedAt: new Date(2026, 2, 3, hourThere).getTime() };
  expect([overdue(order, today), wantedWords(order, today)]).toEqual([false, "due Wed 4 Mar"]);
});

test("an order is known by its first line", () => {
  const line = { index: 0, description: "ACM", quantity: 4, unit: "sheets" };
  expect(lineWords(line)).toBe("4 sheets × ACM");
  expect(lineWords({ ...line, unit: undefined })).toBe("4 × ACM");
  expect(lineWords({ ...line, quantity: undefined })).toBe("ACM");
  expect(whatIsOn({ lines: [line, line, line] })).toBe("4 sheets × ACM, and 2 more");
  expect(whatIsOn({ lines: [] })).toBe("Nothing on it yet");
});
