import { aboutInstall, installSections, reachInstall } from "./install-words";

// A Thursday, and the clocks go back on the Sunday after it.
const now = new Date(2025, 3, 3, 14, 30).getTime();
const install = (_id: string, at: Date) => ({ _id, name: _id, at: at.getTime() });

// For a phone in Sydney, New Zealand is what Sydney is for one in Perth.
const { DateTimeFormat } = Intl;
beforeEach(() => {
  const inAuckland = (locale?: string, options?: Intl.DateTimeFormatOptions) =>
    new DateTimeFormat(locale, { ...options, timeZone: "Pacific/Auckland" });
  jest.spyOn(Intl, "DateTimeFormat").mockImplementation(inAuckland as typeof DateTimeFormat);
});

test("installs stand under today with those that were missed, then the next seven days, then the rest", () => {
  const installs = [
    install("missed", new Date(2025, 3, 1, 9)),
    install("tonight", new Date(2025, 3, 3, 23, 59)),
    install("in a week", new Date(2025, 3, 10, 14, 30)),
    install("just before", new Date(2025, 3, 10, 14, 29)),
    install("midnight", new Date(2025, 3, 4)),
  ];
  expect(
    installSections(installs, now).map(({ title, installs: shown }) => [title, ...shown.map(({ name }) => name)]),
  ).toEqual([
    ["Today", "missed", "tonight"],
    ["This week", "just before", "midnight"],
    ["Later", "in a week"],
  ]);
  expect(installSections([], now)).toEqual([]);
});

test("an install day is the same one on a phone further west, where it begins the evening before", () => {
  const tomorrow = install("picked", new Date(2025, 3, 3, 22));
  expect(installSections([tomorrow], now).map(({ title }) => title)).toEqual(["This week"]);
  expect(aboutInstall(tomorrow, now)).toBe("Fri 4 Apr");
});

test("what isn't known of an install is left out", () => {
  const bare = install("Shed sign", new Date(2025, 3, 4, 9));
  expect(aboutInstall({ ...bare, lines: 0, installed: 0 }, now)).toBe("Fri 4 Apr");
  expect(aboutInstall({ ...bare, lines: 3, code: "JP7", customer: "Luna" }, now)).toBe(
    "Fri 4 Apr · 0 of 3 ready · JP7 · Luna",
  );
  expect(reachInstall(bare)).toEqual({ address: "", toCall: undefined });
  const contacts = [{ name: "Kim" }, { name: "Lin", mobile: "0491 570 006" }];
  expect(reachInstall({ ...bare, site: "2 Wharf Road\nPyrmont", contacts })).toEqual({
    address: "2 Wharf Road, Pyrmont",
    toCall: contacts[1],
  });
});
