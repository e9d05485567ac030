import { codeOptions, codeWords, syncWords, unmatchedWords } from "./xero-words";

const codes = [{ code: "200", name: "Sales" }];

test("an account that Xero no longer lists stays the chosen one", () => {
  expect(codeWords("999", codes, "Not set")).toBe("999");
  expect(codeOptions("salesAccount", "999", codes).map(({ label, current }) => [label, current])).toEqual([
    ["999", true],
    ["Sales", false],
  ]);
  expect(codeOptions("paymentAccount", "", [])).toEqual([
    { key: "", label: "Stay in Zovri (mark them paid in Xero)", current: true },
  ]);
});

test("a sync tells what it has done", () => {
  const nothing = { sent: 0, bills: 0, changed: 0, failed: 0 };
  expect(syncWords({ ...nothing, sent: 2, changed: 1 })).toBe("2 sent to Xero, 1 payments read back");
  expect(syncWords(nothing)).toBe("Zovri and Xero agree. Nothing to send.");
  expect(unmatchedWords({ xeroId: "1", customer: "Velo", total: 1240.5 })).toBe("Velo · $1240.50");
});
