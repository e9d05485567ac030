import { jobScanPath, lineScanPath } from "@/records/scan-paths";
import { looksLikeJobCode, readScannedCode } from "./scanned-code";

const site = "https://signs.example";

test.each([
  ["1040\r\n", { kind: "number", text: "1040" }],
  ["  ", undefined],
  [site + jobScanPath("abc-123"), { kind: "job", id: "abc-123" }],
  [site + lineScanPath("L_9"), { kind: "line", id: "L_9" }],
  [site + lineScanPath("job/abc"), undefined],
  [`${site}/app/scan/job/abc-123/?from=sheet`, { kind: "job", id: "abc-123" }],
  [`HTTPS://signs.example/app/scan/L_9/`, { kind: "line", id: "L_9" }],
  [`${site}/app/scan/job`, undefined],
  [`${site}/app/scan/a/b`, undefined],
  [`${site}/App/Scan/job/abc`, undefined],
  [`${site}/app/scan/job/a%20b`, undefined],
  [`${site}/app/scan/job/a%zz`, undefined],
  [`${site}/app/scan/job/${"x".repeat(80)}`, { kind: "job", id: "x".repeat(80) }],
  [`${site}/app/scan/job/${"x".repeat(81)}`, undefined],
  ["x".repeat(41), undefined],
])("%j reads as %j", (text, code) => expect(readScannedCode(text)).toEqual(code));

test("the camera looks up what may be a job's code, and nothing else", () => {
  const codes = ["JP1040", "JP-1040", "# JP 1040", "1040-01", "12/24", `${site}/app/scan/job/a`];
  const others = ["ABC1040", "12", "1234567", "JP1040A", "9312345000017", `${site}/menu`];
  expect(codes.filter((code) => !looksLikeJobCode(code))).toEqual([]);
  expect(others.filter(looksLikeJobCode)).toEqual([]);
});
