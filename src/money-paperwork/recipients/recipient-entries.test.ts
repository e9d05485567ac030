/*
 * Checks how recipients are gathered, chosen, worded and warned about before an e-mail goes.
 * Several tests share one preview in which Sofia stands both among the copies and, with a capital
 * and a leading blank, in `cc`. They run it through `startFrom`, change who is ticked and look at
 * what `sendingTo` and `sendLabel` make of it.
 */
import type { PreparedRecipients } from "@/records/paper-mail";
import { greeting, sendingTo, sendLabel, startFrom, typedPerson, warningsFor, withPerson } from "./recipient-entries";
import { mailOf } from "./send-once";

const theirs = { name: "Brightwater", addresses: ["ann@gmail.example"], domains: ["brightwater.example"] };
const copies = [{ email: "sofia@signs.example" }];
const preview: PreparedRecipients = {
  to: ["ann@brightwater.example"],
  cc: [" Sofia@signs.example", "bo@builder.example"],
  copies,
  known: ["ann@brightwater.example"],
  theirs,
};

test("everybody is listed once, the business's own people apart", () => {
  const entries = startFrom(preview);
  // Sofia is taken out of `cc` because the copies have her, and counts as known though `known`
  // doesn't list her. Bo is in neither, so he is copied as a stranger.
  expect(entries.map(({ email, field, known }) => [email, field, known])).toEqual([
    ["ann@brightwater.example", "to", true],
    ["bo@builder.example", "cc", false],
    ["sofia@signs.example", "team", true],
  ]);
  const nobody = entries.map((entry) => ({ ...entry, on: false }));
  // Nobody is ticked, so Ann would be added under "to". `onceEach` drops that second entry and
  // keeps her first one, which is ticked again by then.
  expect(withPerson(nobody, { email: " ANN@brightwater.example " })).toEqual([entries[0], ...nobody.slice(1)]);
  // Without any known addresses nobody can be told to be new, so the prepared ones count as known.
  expect(startFrom({ to: ["x@y.example"] })[0]?.known).toBe(true);
});

test("an e-mail goes to whoever is ticked, with a copy to the colleagues among them", () => {
  // Bo is the only one under "cc", so unticking that field leaves him out. Sofia, of the team,
  // still ends up in the mail's `cc`.
  const entries = startFrom(preview).map((entry) => ({ ...entry, on: entry.field !== "cc" }));
  const mail = mailOf({ ...sendingTo(entries), subject: "Quote" }, { ...preview, subject: "Quote", body: "Hi Ann," });
  expect(mail).toMatchObject({ to: ["ann@brightwater.example"], cc: ["sofia@signs.example"] });
});

test("with nobody addressed, the first who is copied is", () => {
  // Ann is unticked, so Bo moves up from copied to addressed; with Sofia that makes the 2 people
  // of the label.
  const entries = startFrom(preview).map((entry) => ({ ...entry, on: entry.field !== "to" }));
  expect(sendingTo(entries).to.map(({ email }) => email)).toEqual(["bo@builder.example"]);
  expect(sendLabel(sendingTo(entries))).toBe("Send to 2 people");
  const nobody = sendingTo([]);
  expect(sendLabel(nobody)).toBe("Add someone");
  const ann = { email: "ann@brightwater.example", field: "to", on: true } as const;
  expect(sendLabel({ ...nobody, to: [{ ...ann, name: "Ann Lee" }] })).toBe("Send to Ann");
  expect(sendLabel({ ...nobody, to: [ann] })).toBe("Send to ann@brightwater.example");
});

test("a typed address has to be whole, and says whose it isn't", () => {
  // The domain needs a dot with something after it, and blanks and commas are refused, which also
  // keeps out two addresses typed at once.
  for (const part of ["ann", "ann@", "ann@home", "ann@home.", "a n@home.example", "a@b.example, c@d.example"])
    expect(typedPerson(part, preview)).toBeUndefined();
  // Her domain isn't Brightwater's, but the address itself is listed as theirs, and capitals don't
  // matter.
  expect(typedPerson(" Ann@Gmail.example ", preview)?.outside).toBeUndefined();
  expect(typedPerson("bo@builder.example", preview)).toEqual({
    email: "bo@builder.example",
    known: false,
    outside: "Not at Brightwater",
  });
});

test("strangers and outsiders are named before it goes", () => {
  const person = { field: "to", on: true } as const;
  const to = [
    { ...person, email: "ann@x.example", known: true },
    { ...person, email: "cy@x.example", name: "Cy" },
    { ...person, email: "bo@x.example", name: "Bo", outside: "Not at Brightwater" },
  ];
  // Ann is known and gets no warning. Bo isn't known either, but being an outsider takes him out
  // of the strangers, so he is named once.
  expect(warningsFor({ to, cc: [] })).toEqual([
    "Cy (cy@x.example) hasn't been on this job's emails before. Is it the right person?",
    "Bo (bo@x.example) isn't at Brightwater, and would see this and everyone it goes to. Send it to them too?",
  ]);
  expect(warningsFor({ to: to.slice(1, 2), cc: [] }, "Acrylics'")).toEqual([
    "Cy (cy@x.example) isn't one of Acrylics' addresses in Zovri. Is it the right person?",
  ]);
});

// Only a greeting that ends in a comma on the first line is replaced, so "Hi Ann" without one
// stays.
test.each([
  ["Hi Ann,\n\nhere it is, as promised.", "Hi Bo,\n\nhere it is, as promised."],
  ["Hello,\nhere", "Hi Bo,\nhere"],
  ["Hi Ann\n\nhere it is, Ann.", "Hi Ann\n\nhere it is, Ann."],
  ["Here it is.", "Here it is."],
])("%j greets somebody else", (body, greeted) => expect(greeting(body, "Bo")).toBe(greeted));
